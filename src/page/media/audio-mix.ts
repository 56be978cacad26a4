import { ignoreFailure } from '../log'

export const canMixAudio = (): boolean => typeof AudioContext !== 'undefined'

/**
 * Several streams as one audio track. A muted microphone is a disabled track and adds silence.
 * Chromium feeds a remote stream into an audio graph only while a media element plays it.
 */
export class CallAudioMix {
  private readonly context = new AudioContext()
  private readonly destination = this.context.createMediaStreamDestination()
  private readonly sources = new Map<string, MediaStreamAudioSourceNode>()

  readonly stream: MediaStream = this.destination.stream

  update(local: MediaStream | null | undefined, remotes: Iterable<MediaStream>): void {
    const tracks = [local, ...remotes]
      .flatMap(stream => stream?.getAudioTracks() ?? [])
      .filter(track => track.readyState !== 'ended')
    for (const [id, source] of this.sources) {
      if (tracks.some(track => track.id === id)) continue
      source.disconnect()
      this.sources.delete(id)
    }
    for (const track of tracks) {
      if (this.sources.has(track.id)) continue
      const source = this.context.createMediaStreamSource(new MediaStream([track]))
      source.connect(this.destination)
      this.sources.set(track.id, source)
    }
    if (this.context.state === 'suspended') void this.context.resume().catch(ignoreFailure('resuming the audio mix'))
  }

  close(): void {
    for (const source of this.sources.values()) source.disconnect()
    this.sources.clear()
    void this.context.close().catch(ignoreFailure('closing the audio mix'))
  }
}
