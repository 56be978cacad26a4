import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { type CaptureSource, openNoteCapture } from './capture'
import type { AudioChunk } from './chunk-recorder'

const trackOf = (kind: string) => Object.assign(new EventTarget(), { kind, stop: vi.fn() })

class Stream {
  active = true
  readonly tracks: ReturnType<typeof trackOf>[]
  constructor(tracks: Stream['tracks']) {
    this.tracks = tracks
  }
  getTracks = () => this.tracks
  getAudioTracks = () => this.tracks.filter(({ kind }) => kind === 'audio')
  getVideoTracks = () => this.tracks.filter(({ kind }) => kind === 'video')
}

/** What each recorder in turn will deliver, and how long after it was stopped. */
let deliveries: [data: string, ms: number][]

class Recorder extends EventTarget {
  static isTypeSupported = (mime: string) => mime === 'audio/mp4'
  state = 'recording'
  start() {}
  stop() {
    const [data, ms] = deliveries.shift()!
    this.state = 'inactive'
    setTimeout(() => {
      this.dispatchEvent(Object.assign(new Event('dataavailable'), { data: new Blob([data]) }))
      this.dispatchEvent(new Event('stop'))
    }, ms)
  }
}

const mediaDevices = { getUserMedia: vi.fn(), getDisplayMedia: vi.fn() }
const open = (source: CaptureSource, onChunk: (chunk: AudioChunk) => void = () => {}) =>
  openNoteCapture({ source, chunkSeconds: 1, onChunk })

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { mediaDevices, userAgent: 'Windows' })
  vi.stubGlobal('MediaRecorder', Recorder)
  vi.stubGlobal('MediaStream', Stream)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

describe('the capture of a note', () => {
  it('hands over every chunk with data, in order, before its stop resolves', async () => {
    const microphone = trackOf('audio')
    mediaDevices.getUserMedia.mockResolvedValue(new Stream([microphone]))
    deliveries = [
      ['', 0],
      ['slow', 50],
      ['last', 0],
    ]
    const chunks: AudioChunk[] = []
    const recorder = await open('mic', chunk => chunks.push(chunk))
    await vi.advanceTimersByTimeAsync(2000)
    const stopped = recorder.stop().then(() => [...chunks])
    await recorder.stop()
    await vi.advanceTimersByTimeAsync(5000)

    const read = (await stopped).map(async ({ blob, format }) => `${await blob.text()} ${blob.type} ${format}`)
    expect(await Promise.all(read)).toEqual(['slow audio/mp4 mp4', 'last audio/mp4 mp4'])
    expect(microphone.stop).toHaveBeenCalled()
  })

  it.each([
    [['video'], 'AbortError', 'noTabAudio'],
    [['video', 'audio'], 'NotAllowedError', 'micDenied'],
    [['video', 'audio'], 'NotFoundError', 'noMic'],
    [['video', 'audio'], 'NotReadableError', 'failed'],
  ])(
    'of a screen with %j and a microphone that fails with %s is "%s", and ends the share',
    async (kinds, name, problem) => {
      const tracks = kinds.map(trackOf)
      mediaDevices.getDisplayMedia.mockResolvedValue(new Stream(tracks))
      mediaDevices.getUserMedia.mockRejectedValue(new DOMException('', name))
      await expect(open('mic+tab')).rejects.toMatchObject({ problem })
      for (const track of tracks) expect(track.stop).toHaveBeenCalled()
    },
  )

  it('of a call needs its sound', () => expect(open('call')).rejects.toMatchObject({ problem: 'failed' }))
})
