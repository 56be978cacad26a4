import { setTimeout as sleep } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'
import type { CallSignalType, CallStateUpdate } from '@velto/api-client'
import { chatCalls } from '@velto/api-client/endpoints/meetings/chat'
import { HttpTransport } from '@velto/api-client/http-transport'
import { type Browser, chromium, type Page } from 'playwright-core'
import { build, type Rollup } from 'vite'
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Room, type Venue } from '../../../../dev/company/calls/room'
import { Clock } from '../../../../dev/company/clock'
import { findChromium } from '../../../../dev/testing/chromium'
import { type Loopback, sendHtml, serveLoopback } from '../../../../dev/testing/loopback'
import type { CallEngine } from './call-engine'
import type { CallViewState } from './view-state'

// Real connections, many calls in one page. The line to each call's server fails, and nobody may notice for long.

type Request = 'pollCall' | 'callSignal' | 'setCallState'

interface Seen {
  video: HTMLVideoElement
  ear: AnalyserNode
  heard?: MediaStreamAudioSourceNode
}

declare global {
  /** In the page. */
  var calls: { CallEngine: typeof CallEngine }
  var ask: (call: string, me: string, request: Request, ...given: unknown[]) => Promise<never>
  var sound: AudioContext
  /** All that were ever made, each with the list that its person's engine was given. */
  var connections: (RTCPeerConnection & { iceServers?: RTCIceServer[] })[]
  var people: Map<
    string,
    { call: string; me: string; engine: CallEngine; view: CallViewState; others: Map<string, Seen>; sleep(): void }
  >
}

const REFUSED = 'is refused'
const UNANSWERED = 'is never answered'
const LOST = 'is carried out, but its answer is lost'
const LATE = 'is answered late'
type Fault = typeof REFUSED | typeof UNANSWERED | typeof LOST | typeof LATE

/** A request, or what the answer to a poll brings. */
const FAULTS = [
  ...['poll', 'view', 'offer', 'answer', 'ice', 'state'].flatMap(request =>
    ([REFUSED, UNANSWERED, LOST] as const).map(fault => [request, fault] as const),
  ),
  ...['view', 'offer', 'answer', 'control'].flatMap(brought =>
    ([LOST, LATE] as const).map(fault => [`poll that brings "${brought}"`, fault] as const),
  ),
]

const VENUE: Venue = { id: 'kiln', direct: false, admits: () => true, rings: [], file: () => undefined, onEnd() {} }

/** The server of one call, behind a line that fails as `faultOf` says. The host is "1". */
function startServer(faultOf: (me: string, names: string[]) => Fault | undefined) {
  const room = new Room('c', 'video', VENUE, { id: '1', name: 'Ines' }, new Clock())

  function carryOut(me: string, request: string, body: string) {
    if (request === 'poll') return room.poll(me)
    if (request === 'state') return room.setState(me, JSON.parse(body) as CallStateUpdate)
    const { to, type, payload } = JSON.parse(body) as { to: string; type: CallSignalType; payload: string }
    return room.signal(to, { from: me, type, payload })
  }
  const lineOf = (me: string) => async (url: string, init?: RequestInit) => {
    const [request = ''] = /\w+$/.exec(url) ?? []
    const body = init?.body as string
    const before = faultOf(me, [/"type":"(\w+)"/.exec(body)?.[1] ?? request])
    if (before === REFUSED) return Response.json({ code: 'unavailable' }, { status: 503 })
    if (before === UNANSWERED) return new Promise<Response>(() => {})
    const answer = () => Response.json(carryOut(me, request, body) ?? {})
    const first = answer()
    const { signals = [] } = (await first.clone().json()) as { signals?: { type: string }[] }
    const fault =
      before ??
      faultOf(
        me,
        signals.map(({ type }) => `poll that brings "${type}"`),
      )
    if (fault === LATE) await sleep(3000)
    // Chromium and the transport repeat such a request, and the page never learns of it.
    return fault === LOST ? answer() : first
  }
  const clientOf = (me: string) => chatCalls(new HttpTransport({ baseUrl: '', fetchImpl: lineOf(me) }))
  return { room, clients: new Map(['1', '2', '3'].map(me => [me, clientOf(me)])) }
}

function failingOnce(faulty: string, fault: Fault) {
  let left = 1
  return startServer((_, names) => (names.includes(faulty) && left-- > 0 ? fault : undefined))
}

const servers = new Map<string, ReturnType<typeof startServer>>(
  FAULTS.map(([faulty, fault]) => [`${faulty} ${fault}`, failingOnce(faulty, fault)]),
)
let site: Loopback
let browser: Browser
let code: string
let page: Page

beforeAll(async () => {
  const entry = fileURLToPath(new URL('call-engine.ts', import.meta.url))
  const options = { write: false, lib: { entry, formats: ['iife' as const], name: 'calls' } }
  const [built] = (await build({ configFile: false, logLevel: 'error', build: options })) as Rollup.RollupOutput[]
  code = built!.output[0].code
  site = await serveLoopback((_request, response) => sendHtml(response, 200))
  browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--autoplay-policy=no-user-gesture-required'],
  })
})
afterAll(async () => {
  await browser?.close()
  await site?.close()
})

beforeEach(async () => {
  page = await browser.newPage()
  await page.exposeFunction('ask', (call: string, me: string, request: Request, ...given: [never, never, never]) =>
    servers
      .get(call)!
      .clients.get(me)!
      [request]('c', ...given),
  )
  await page.goto(site.origin)
  await page.addScriptTag({ content: code })
  await page.evaluate(() => {
    globalThis.people = new Map()
    globalThis.connections = []
    globalThis.RTCPeerConnection = class extends RTCPeerConnection {
      iceServers: RTCIceServer[] | undefined
      constructor(options?: RTCConfiguration) {
        super(options)
        this.iceServers = options?.iceServers
        connections.push(this)
      }
    }
    // One small white picture and one tone, for a hundred connections at once.
    globalThis.sound = new AudioContext()
    const mouth = sound.createMediaStreamDestination()
    const tone = sound.createOscillator()
    tone.connect(mouth)
    tone.start()
    const canvas = Object.assign(document.createElement('canvas'), { width: 64, height: 36 })
    const context = canvas.getContext('2d')!
    context.fillStyle = 'white'
    setInterval(() => context.fillRect(0, 0, 64, 36), 200)
    const devices = [...canvas.captureStream().getTracks(), ...mouth.stream.getTracks()]
    navigator.mediaDevices.getUserMedia = async () => new MediaStream(devices.map(track => track.clone()))
  })
})
afterEach(() => page.close())

function join(call: string, me: string) {
  const { room } = servers.get(call)!
  room.enter({ id: me, name: me })
  return page.evaluate(
    ([call, me, initial]) => {
      const api = {
        pollCall: () => ask(call, me, 'pollCall'),
        callSignal: (_: string, to: string, type: string, payload: string) =>
          ask(call, me, 'callSignal', to, type, payload),
        setCallState: (_: string, state: object) => ask(call, me, 'setCallState', state),
        leaveCall: async () => {},
      }
      const others = new Map<string, Seen>()
      const iceServers: RTCIceServer[] = []
      // As Chromium does when the PC falls asleep.
      const sleep = () => {
        for (const connection of connections) if (connection.iceServers === iceServers) connection.close()
      }
      const engine = new calls.CallEngine('c', me, api, iceServers, view => {
        Object.assign(person, { view })
        for (const [id, stream] of view.streams) {
          const video = Object.assign(document.createElement('video'), { autoplay: true, muted: true })
          const seen = others.get(id) ?? { video, ear: new AnalyserNode(sound) }
          others.set(id, seen)
          if (seen.video.srcObject !== stream) seen.video.srcObject = stream
          if (seen.heard?.mediaStream === stream || stream.getAudioTracks().length === 0) continue
          seen.heard?.disconnect()
          seen.heard = sound.createMediaStreamSource(stream)
          seen.heard.connect(seen.ear)
        }
      })
      const person = { call, me, engine, others, sleep, view: null as never }
      people.set(`${call} ${me}`, person)
      void engine.start('video', initial)
      engine.setViewing(['1', '2', '3'].filter(id => id !== me))
    },
    [call, me, room.poll(me)] as const,
  )
}

const press = (call: string, me: string, button: 'toggleCamera' | 'toggleHand' | 'toggleMute' | 'leave') =>
  page.evaluate(([name, button]) => void people.get(name)!.engine[button](), [`${call} ${me}`, button] as const)

/** Who gets a wrong picture or sound, or a wrong list of people. */
const wronged = (): Promise<string[]> =>
  page.evaluate(() => {
    const canvas = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true })!
    const isLight = (video: HTMLVideoElement) => {
      canvas.clearRect(0, 0, 1, 1)
      canvas.drawImage(video, 0, 0, 1, 1)
      return canvas.getImageData(0, 0, 1, 1).data[0]! > 200
    }
    const samples = new Float32Array(2048)
    const isLoud = (ear: AnalyserNode) => {
      ear.getFloatTimeDomainData(samples)
      return samples.some(sample => Math.abs(sample) > 0.01)
    }
    const stateOf = ({ muted, cameraOff, handRaised }: Pick<CallViewState, 'muted' | 'cameraOff' | 'handRaised'>) =>
      JSON.stringify({ muted, cameraOff, handRaised })
    return [...people.values()].flatMap(({ call, me, view, others }) => {
      const inside = [...people.values()].filter(person => person.call === call)
      const isListed = view.participants.length === inside.length && !view.ended
      const isRight = inside.every(({ me: id, view: theirs }) => {
        const listed = view.participants.find(({ userId }) => userId === id)
        if (!listed || stateOf(listed) !== stateOf(theirs)) return false
        const seen = others.get(id)
        return id === me || (seen && isLight(seen.video) === !theirs.cameraOff && isLoud(seen.ear) === !theirs.muted)
      })
      return isListed && isRight ? [] : `${call} ${me}`
    })
  })

test.each([REFUSED, UNANSWERED, LOST, LATE])(
  'when one request %s, both still see, hear and are told the truth',
  async fault => {
    const names = [...servers.keys()].filter(name => name.endsWith(fault))
    for (const me of ['1', '2']) for (const name of names) await join(name, me)
    await expect.poll(wronged).toEqual([])

    for (const name of names) servers.get(name)!.room.moderate('1', 'mute', '2')
    const isMuted = () => page.evaluate(() => [...people.values()].filter(({ view }) => view.muted).length)
    for (const name of names) await press(name, '2', 'toggleCamera')
    await expect.poll(isMuted).toBe(names.length)
    await expect.poll(wronged).toEqual([])
  },
)

/** From 0 to 1, and always the same for the same words. */
function chance(...words: unknown[]): number {
  let hash = 0
  for (const char of words.join()) hash = Math.imul(hash ^ char.charCodeAt(0), 0x5bd1e995) ^ (hash >>> 15)
  return (hash >>> 0) / 2 ** 32
}

test('whatever fails while three people press, leave, sleep and come straight back, all is right soon after', async () => {
  const orders = ['order 1', 'order 2']
  let isOver = false
  for (const order of orders) {
    const asked = new Map<string, number>()
    const faultOf = (me: string, names: string[]) => {
      const key = `${me} ${names[0]}`
      const nth = (asked.get(key) ?? 0) + 1
      asked.set(key, nth)
      return isOver ? undefined : [REFUSED, UNANSWERED, LOST, LATE][Math.floor(chance(order, key, nth) * 12)]
    }
    servers.set(order, startServer(faultOf as never))
    for (const me of ['1', '2', '3']) await join(order, me)
  }
  for (let step = 0; step < 12; step++) {
    await sleep(1000)
    for (const order of orders) {
      const me = ['1', '2', '3'][Math.floor(chance(order, 'who', step) * 3)]!
      const { room } = servers.get(order)!
      const deeds = [
        () => press(order, me, 'leave').then(() => join(order, me)),
        () => page.evaluate(name => people.get(name)!.sleep(), `${order} ${me}`),
        () => press(order, me, 'toggleCamera'),
        () => press(order, me, 'toggleMute'),
        () => press(order, me, 'toggleHand'),
        async () => room.moderate('1', 'mute'),
        async () => room.moderate('1', 'lowerHand'),
      ]
      await deeds[Math.floor(chance(order, 'what', step) * deeds.length)]!()
    }
  }
  isOver = true
  // Some fifteen seconds, unless the machine is busy.
  await expect.poll(wronged, { timeout: 60_000 }).toEqual([])
})

test('one negotiation carries both pictures; somebody whom the server lets in once more, by an earlier start, still sees, is seen and is known to be muted', async () => {
  const call = 'no fault'
  const server = startServer(() => undefined)
  servers.set(call, server)
  const signals = vi.spyOn(server.room, 'signal')
  await join(call, '1')
  await join(call, '2')
  await expect.poll(wronged).toEqual([])
  const [, answer] = signals.mock.calls.find(([, { type }]) => type === 'answer')!
  expect(answer.payload.match(/a=(sendrecv|recvonly)/g)).toEqual(['a=sendrecv', 'a=sendrecv'])

  await press(call, '2', 'toggleMute')
  server.room.enter({ id: '2', name: '2' })
  await sleep(1500)
  await page.evaluate(initial => people.get('no fault 2')!.engine.reenter(initial), server.room.poll('2'))
  for (const _ of ['off', 'on']) {
    for (const me of ['1', '2']) await press(call, me, 'toggleCamera')
    await expect.poll(wronged).toEqual([])
  }
})
