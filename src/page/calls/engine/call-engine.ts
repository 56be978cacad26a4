import type { CallKind, CallSignal, CallSnapshot, CallStateUpdate } from '@velto/api-client'
import { ignoreFailure } from '../../log'
import {
  DEFAULT_DEVICE_CHOICE,
  type DeviceChoice,
  type EffectChoice,
  openDevices,
  parseEffect,
  stopTracks,
} from '../../media'
import { EffectControl } from '../effects/effect-control'
import type { EffectStarter } from '../effects/pipeline'
import { hangUp, sayFarewell } from './farewells'
import { inTime } from './in-time'
import { PeerMesh } from './mesh'
import type { CallTransport } from './roads'
import { type CallViewState, EMPTY_ROSTER, type OwnState, rosterOf } from './view-state'

const CALL_POLL_DELAY_MS = 1000
/** The server drops whoever hasn't polled for half a minute. */
const LONG_SILENCE_MS = 20_000

const SCREEN_CAPTURE: DisplayMediaStreamOptions = { video: { frameRate: { ideal: 10, max: 15 } }, audio: false }

function actionOf(payload: string): unknown {
  try {
    return (JSON.parse(payload) as { action?: unknown }).action
  } catch (error) {
    return ignoreFailure('reading what the host asks for')(error)
  }
}

/** One person's side of one call: their devices, their connections and the poll. It ends for good with `leave`. */
export class CallEngine {
  readonly callId: string
  private readonly myId: string
  private readonly api: CallTransport
  private readonly onChange: (state: CallViewState) => void
  private readonly mesh: PeerMesh
  private readonly effects: EffectControl
  private readonly own: OwnState = {
    muted: false,
    cameraOff: false,
    handRaised: false,
    ended: false,
    removed: false,
    lost: false,
    declined: null,
    moderated: null,
    mediaError: null,
  }
  private roster = EMPTY_ROSTER
  private kind: CallKind = 'video'
  private choice = DEFAULT_DEVICE_CHOICE
  private local: MediaStream | null = null
  private screen: MediaStream | null = null
  private isPickingScreen = false
  /** The last request for devices. The next one waits for it, so that no camera is opened twice. */
  private opening: Promise<void> = Promise.resolve()
  /** Connections begin with the microphone, and so wait for the devices. */
  private mayConnect = false
  /** What the others have sent and no connection has had yet. */
  private signals: CallSignal[] = []
  /** What the server must still be told of the own state. */
  private readonly untold = new Set<keyof CallStateUpdate>()
  private telling: Promise<void> | null = null
  private tellings = 0
  private timer: ReturnType<typeof setTimeout> | undefined
  private polls = 0
  /** The newest poll that was answered, and when. */
  private answered = { poll: 0, at: performance.now() }
  /** An answer was lost, and nothing has made up for it yet. */
  private missed = false

  constructor(
    callId: string,
    myId: string,
    api: CallTransport,
    iceServers: RTCIceServer[],
    onChange: (state: CallViewState) => void,
    { effects, owner = myId }: { effects?: EffectStarter; owner?: string } = {},
  ) {
    this.callId = callId
    this.myId = myId
    this.api = api
    this.onChange = onChange
    this.mesh = new PeerMesh({
      myId,
      iceServers,
      local: () => this.local,
      pickVideoTrack: watchingMe => this.pickVideoTrack(watchingMe),
      post: (to, type, payload) => api.callSignal(callId, to, type, payload),
      onTrack: () => this.emit(),
    })
    this.effects = new EffectControl({
      effects,
      owner,
      camera: () => this.camera(),
      onChange: () => this.apply(),
      onFailure: () => this.hideRoom(),
    })
  }

  async start(kind: CallKind, initial?: CallSnapshot, choice: DeviceChoice = DEFAULT_DEVICE_CHOICE): Promise<void> {
    const { own } = this
    // Set before the devices open, so that a toggle pressed meanwhile starts from these.
    this.choice = choice
    this.kind = kind
    own.muted = choice.muted || choice.noAudio
    own.cameraOff = kind === 'audio' || choice.cameraOff
    if (initial) this.absorb(initial)
    if (kind === 'video') void this.effects.setEffect(parseEffect(choice.effect))
    this.emit()
    // However long the devices take: the server drops whoever is silent.
    void this.loop()

    await (this.opening = this.openChosen(kind))
    if (own.ended) return
    this.mayConnect = true
    this.connect()
    this.emit()
    this.introduce()
  }

  /** The server has let this person in once more. To the others that is somebody new. */
  reenter(snapshot: CallSnapshot): void {
    if (this.own.ended) return
    this.mesh.connectTo([])
    this.absorb(snapshot)
    // If this answer is an old one, the others keep their connections, and ask for no picture again.
    this.missed = true
    this.emit()
    this.introduce()
  }

  async toggleMute(): Promise<void> {
    if (this.choice.noAudio || (this.own.mediaError && !this.microphone())) return
    this.own.muted = !this.own.muted
    this.apply()
    await this.tell('muted')
  }

  async toggleHand(): Promise<void> {
    this.own.handRaised = !this.own.handRaised
    this.emit()
    await this.tell('handRaised')
  }

  async toggleCamera(): Promise<void> {
    const { own } = this
    own.cameraOff = !own.cameraOff
    if (!own.cameraOff && !this.camera()) {
      this.emit()
      await (this.opening = this.opening.then(() => this.openCamera()))
      if (!this.camera()) {
        own.cameraOff = true
        return this.emit()
      }
    }
    if (!own.cameraOff) this.effects.problem = null
    this.apply()
    await this.tell('cameraOff')
  }

  async toggleShare(): Promise<void> {
    if (this.screen) return this.stopShare()
    if (this.isPickingScreen) return
    this.isPickingScreen = true
    const screen = await navigator.mediaDevices.getDisplayMedia(SCREEN_CAPTURE).catch(ignoreFailure('sharing a screen'))
    this.isPickingScreen = false
    if (!screen || this.own.ended) return stopTracks(screen)
    this.screen = screen
    screen.getVideoTracks()[0]?.addEventListener('ended', () => this.stopShare())
    this.apply()
    await this.tell('sharing')
  }

  setViewing(ids: string[]): void {
    this.mesh.setViewing(ids)
  }

  setEffect(effect: EffectChoice): Promise<void> {
    return this.effects.setEffect(effect)
  }

  async leave(): Promise<void> {
    if (this.own.ended) return
    this.own.ended = true
    clearTimeout(this.timer)
    this.mesh.close()
    this.effects.stopEffect()
    stopTracks(this.local)
    stopTracks(this.screen)
    this.onChange(this.viewState())
    // Arriving after the next start, a post of the own state would count in that call.
    if (this.telling) void sayFarewell(this.telling)
    await hangUp(() => this.api.leaveCall(this.callId))
  }

  private async openChosen(kind: CallKind): Promise<void> {
    const { stream, error, usedDefaults } = await openDevices(this.choice, kind)
    if (this.own.ended) return stopTracks(stream)
    if (usedDefaults) this.choice = { ...this.choice, cameraId: null, micId: null }
    this.local = stream
    this.own.mediaError = error
    if (error && !this.camera()) this.own.cameraOff = true
    if (error && !this.microphone()) this.own.muted = true
    this.watchDevices(stream)
    this.apply()
    void this.effects.startEffect()
  }

  private async openCamera(): Promise<void> {
    if (this.camera() || this.own.ended) return
    const { stream: opened } = await openDevices({ ...this.choice, cameraOff: false, noAudio: true }, 'video')
    if (!opened || this.own.ended) return stopTracks(opened)
    // A new stream, without the track of a camera that was unplugged.
    this.local = new MediaStream([...(this.local?.getAudioTracks() ?? []), ...opened.getVideoTracks()])
    if (this.choice.noAudio || this.microphone()) this.own.mediaError = null
    this.watchDevices(opened)
    void this.effects.startEffect()
  }

  /** A device that is unplugged counts as turned off, for this person and for the others. */
  private watchDevices(stream: MediaStream | null): void {
    for (const track of stream?.getTracks() ?? []) {
      track.addEventListener('ended', () => {
        const off = track.kind === 'video' ? 'cameraOff' : 'muted'
        this.own.mediaError = 'NotFoundError'
        this.own[off] = true
        // Without a camera this only ends the effect.
        if (off === 'cameraOff') void this.effects.startEffect()
        this.apply()
        void this.tell(off)
      })
    }
  }

  private stopShare(): void {
    stopTracks(this.screen)
    this.screen = null
    this.apply()
    // Or the others, who may never have heard that no camera is on, would keep the last picture of the screen.
    if (this.own.cameraOff) this.untold.add('cameraOff')
    void this.tell('sharing')
  }

  /** An effect failed: the camera goes off rather than show the room. */
  private hideRoom(): void {
    if (this.own.cameraOff) return
    this.own.cameraOff = true
    void this.tell('cameraOff')
  }

  private async loop(): Promise<void> {
    while (!this.own.ended) {
      await inTime(this.poll()).catch((error: unknown) => {
        this.missed = true
        ignoreFailure('polling the call')(error)
      })
      await new Promise(resolve => (this.timer = setTimeout(resolve, CALL_POLL_DELAY_MS)))
    }
  }

  private async poll(): Promise<void> {
    const { own } = this
    const poll = ++this.polls
    const toldBefore = this.telling ? null : this.tellings
    const snapshot = await this.api.pollCall(this.callId)
    if (own.ended) return
    if (poll < this.answered.poll) {
      // The answer to a later poll came first, so this one counts as lost: what it asks for may be long undone.
      this.missed = true
      return
    }
    const silentMs = performance.now() - this.answered.at
    this.answered = { poll, at: performance.now() }
    if (snapshot.ended) {
      own.removed = snapshot.removed === true
      own.declined = snapshot.declined ? { name: snapshot.declined.name } : null
      own.lost = !own.removed && !own.declined && silentMs > LONG_SILENCE_MS
      return this.leave()
    }
    if (this.mesh.isCutOff()) {
      this.mesh.connectTo([])
      this.missed = true
    }
    this.absorb(snapshot)
    // No own press can have crossed with this answer.
    if (this.missed && this.mayConnect && toldBefore === this.tellings && this.untold.size === 0) this.makeUpForMissed()
    this.mesh.sendAgain()
    if (this.untold.size > 0) void this.tell()
    this.emit()
  }

  private absorb(snapshot: CallSnapshot): void {
    this.roster = rosterOf(snapshot, this.roster)
    this.signals.push(...snapshot.signals)
    this.connect()
  }

  private connect(): void {
    if (!this.mayConnect) return
    const ids = this.roster.participants.map(({ userId }) => userId)
    try {
      this.mesh.connectTo(ids)
    } catch (error) {
      // As with an address of a relay that the company has mistyped. The chat and the list of people go on.
      return ignoreFailure('connecting')(error)
    }
    for (const signal of this.signals.splice(0)) {
      if (signal.type === 'control') this.obey(actionOf(signal.payload))
      // Whoever isn't shown in the call gets no connection, and with it no sound.
      else if (ids.includes(signal.from)) this.mesh.handle(signal)
    }
  }

  /** Takes from the list of people what the host did. */
  private makeUpForMissed(): void {
    this.missed = false
    this.mesh.makeUpForMissed()
    const noted = this.roster.participants.find(({ userId }) => userId === this.myId)
    if (noted?.muted) this.obey('mute')
    if (noted?.handRaised === false) this.obey('lowerHand')
  }

  private obey(action: unknown): void {
    const { own } = this
    if (action === 'mute' && !own.muted) own.muted = true
    else if (action === 'lowerHand' && own.handRaised) own.handRaised = false
    else return
    own.moderated = { action, at: Date.now() }
    this.apply()
    const changed = action === 'mute' ? 'muted' : 'handRaised'
    const noted = this.roster.participants.find(({ userId }) => userId === this.myId)?.[changed]
    // The server knows, unless an own press reached it, or still will, after the host's.
    if (this.telling || noted === !own[changed]) void this.tell(changed)
  }

  private camera(): MediaStreamTrack | undefined {
    return this.local?.getVideoTracks().find(track => track.readyState === 'live')
  }

  private microphone(): MediaStreamTrack | undefined {
    return this.local?.getAudioTracks().find(track => track.readyState === 'live')
  }

  /** With an effect chosen this is its output or nothing, never the plain camera. */
  private selfView(): MediaStream | null {
    return this.effects.effect.kind === 'none' ? this.local : this.effects.processed
  }

  private pickVideoTrack(watchingMe: boolean): MediaStreamTrack | null {
    const source = this.screen ?? (watchingMe && !this.own.cameraOff ? this.selfView() : null)
    return source?.getVideoTracks().find(track => track.readyState === 'live') ?? null
  }

  /** Brings the tracks, then the connections, then the view in line with the state. */
  private apply(): void {
    for (const stream of [this.local, this.effects.processed]) {
      for (const track of stream?.getAudioTracks() ?? []) track.enabled = !this.own.muted
      for (const track of stream?.getVideoTracks() ?? []) track.enabled = !this.own.cameraOff
    }
    this.mesh.reapplyVideo()
    this.emit()
  }

  /** One post at a time, with the state as it is by then: the last press counts, however slow the post before it. */
  private tell(changed?: keyof CallStateUpdate): Promise<void> {
    if (changed) this.untold.add(changed)
    return (this.telling ??= this.tellAll())
  }

  private async tellAll(): Promise<void> {
    this.tellings++
    while (this.untold.size > 0 && !this.own.ended) {
      const state = { ...this.own, sharing: this.screen !== null }
      const keys = [...this.untold]
      const update: CallStateUpdate = Object.fromEntries(keys.map(key => [key, state[key]]))
      this.untold.clear()
      const post = this.api.setCallState(this.callId, update)
      try {
        await inTime(post)
      } catch (error) {
        ignoreFailure('posting the call state')(error)
        for (const key of keys) this.untold.add(key)
        // A post that was only late may undo a newer one.
        void post.then(() => keys.forEach(key => void this.tell(key))).catch(() => {})
        // What the server didn't take waits for the next poll that it answers.
        break
      }
    }
    this.telling = null
  }

  /** Tells a server that takes everything to be on what is not. */
  private introduce(): void {
    const { muted, cameraOff, handRaised } = this.own
    if (muted) this.untold.add('muted')
    if (cameraOff && this.kind === 'video') this.untold.add('cameraOff')
    if (handRaised) this.untold.add('handRaised')
    if (this.screen) this.untold.add('sharing')
    if (this.untold.size > 0) void this.tell()
  }

  private emit(): void {
    if (!this.own.ended) this.onChange(this.viewState())
  }

  private viewState(): CallViewState {
    return {
      ...this.roster,
      ...this.own,
      streams: this.mesh.streams(),
      local: this.local,
      screen: this.screen,
      selfView: this.selfView(),
      speakerId: this.choice.speakerId,
      silent: this.choice.noAudio,
      effect: this.effects.effect,
      effectBusy: this.effects.busy,
      effectProblem: this.effects.problem,
    }
  }
}
