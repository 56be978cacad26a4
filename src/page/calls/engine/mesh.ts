import type { CallSignal, CallSignalType } from '@velto/api-client'
import { openBlack } from './black'
import { CallPeer } from './peer'
import { SignalQueue } from './signal-queue'

export interface MeshOptions {
  myId: string
  iceServers: RTCIceServer[]
  local(): MediaStream | null
  pickVideoTrack(watchingMe: boolean): MediaStreamTrack | null
  post(to: string, type: CallSignalType, payload: string, signal: AbortSignal): Promise<unknown>
  onTrack(): void
}

/** One connection to every other participant. */
export class PeerMesh {
  private readonly options: MeshOptions
  private readonly peers = new Map<string, CallPeer>()
  private readonly signals = new SignalQueue()
  private watching = new Set<string>()
  private black: MediaStreamTrack | null = null

  constructor(options: MeshOptions) {
    this.options = options
  }

  streams(): Map<string, MediaStream> {
    return new Map([...this.peers].map(([id, peer]) => [id, peer.remote]))
  }

  /** Connects to these participants and to nobody else. */
  connectTo(ids: string[]): void {
    for (const id of ids) if (id !== this.options.myId) this.ensurePeer(id)
    for (const id of this.peers.keys()) if (!ids.includes(id)) this.drop(id)
  }

  close(): void {
    this.connectTo([])
    this.black?.stop()
  }

  handle(signal: CallSignal): void {
    if (signal.type === 'bye') this.drop(signal.from)
    else this.ensurePeer(signal.from).handle(signal)
  }

  /** Whose tiles this person shows. Only they are asked for their cameras. */
  setViewing(ids: string[]): void {
    this.watching = new Set(ids)
    for (const [id, peer] of this.peers) peer.sendViewIfChanged(this.watching.has(id))
  }

  reapplyMedia(): void {
    for (const peer of this.peers.values()) peer.applyMedia()
  }

  /** The server answers: it gets what it didn't take, and what is broken is mended over it. */
  keep(camerasOn: ReadonlySet<string>): void {
    this.signals.retry()
    for (const [id, peer] of this.peers) peer.keep(camerasOn.has(id))
  }

  private ensurePeer(id: string): CallPeer {
    const held = this.peers.get(id)
    if (held) return held
    const { myId, iceServers, local, pickVideoTrack, post, onTrack } = this.options
    const peer = new CallPeer({
      iceServers,
      polite: myId > id,
      local,
      black: (this.black ??= openBlack()),
      signals: this.signals,
      pickVideoTrack,
      post: (type, payload, signal) => post(id, type, payload, signal),
      onTrack,
    })
    this.peers.set(id, peer)
    peer.sendViewIfChanged(this.watching.has(id))
    return peer
  }

  private drop(id: string): void {
    this.peers.get(id)?.close()
    this.peers.delete(id)
  }
}
