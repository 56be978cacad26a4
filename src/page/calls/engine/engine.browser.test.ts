import { setTimeout as sleep } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'
import type { CallSignalType, CallStateUpdate } from '@velto/api-client'
import { type Browser, chromium, type Page } from 'playwright-core'
import { build, type Rollup } from 'vite'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { Room, type Venue } from '../../../../dev/company/calls/room'
import { Clock } from '../../../../dev/company/clock'
import { findChromium } from '../../../../dev/testing/chromium'
import { type Loopback, sendHtml, serveLoopback } from '../../../../dev/testing/loopback'
import type { CallEngine } from './call-engine'
import type { CallViewState } from './view-state'

// Real connections, many calls in one page. Each call's server fails once, and both people must notice nothing.

declare global {
  /** In the page. */
  var calls: { CallEngine: typeof CallEngine }
  var ask: (call: string, me: string, request: string, ...given: unknown[]) => Promise<never>
  var people: Record<string, { engine: CallEngine; view: CallViewState; video: HTMLVideoElement }>
}

const REFUSED = 'is refused'
const UNANSWERED = 'is never answered'
const LOST = 'is carried out, but its answer is lost'
const LATE = 'is answered late'

/** A request, or what the answer to a poll brings. */
const FAULTS = [
  ...['poll', 'view', 'offer', 'answer', 'ice', 'state'].flatMap(request =>
    [REFUSED, UNANSWERED, LOST].map(fault => [request, fault] as const),
  ),
  ...['offer', 'answer', 'control'].flatMap(brought =>
    [LOST, LATE].map(fault => [`poll that brings "${brought}"`, fault] as const),
  ),
]

const VENUE: Venue = { id: 'kiln', direct: false, admits: () => true, rings: [], file: () => undefined, onEnd() {} }

/** A server that fails once. Of two people, "1" is the host. */
function failingServer(faulty: string, fault: string) {
  const room = new Room('c', 'video', VENUE, { id: '1', name: 'Ines' }, new Clock())
  let left = 1
  const fails = (name: string, ...faults: string[]) => name === faulty && faults.includes(fault) && left-- > 0

  function carryOut(me: string, request: string, given: unknown[]) {
    if (request === 'poll') return room.poll(me)
    if (request === 'state') return room.setState(me, given[0] as CallStateUpdate)
    const [to, payload] = given as [string, string]
    return room.signal(to, { from: me, type: request as CallSignalType, payload })
  }
  async function answer(me: string, request: string, ...given: unknown[]) {
    if (fails(request, REFUSED)) throw new Error(REFUSED)
    if (fails(request, UNANSWERED)) return new Promise(() => {})
    const result = carryOut(me, request, given)
    const names = [request, ...(result?.signals ?? []).map(({ type }) => `poll that brings "${type}"`)]
    if (names.some(name => fails(name, LOST))) throw new Error(LOST)
    if (names.some(name => fails(name, LATE))) await sleep(3000)
    return result
  }
  return { room, answer }
}

const servers = new Map(
  [...FAULTS, ['no', 'fault'] as const].map(([faulty, fault]) => [`${faulty} ${fault}`, failingServer(faulty, fault)]),
)
let site: Loopback
let browser: Browser
let page: Page

beforeAll(async () => {
  const entry = fileURLToPath(new URL('call-engine.ts', import.meta.url))
  const options = { write: false, lib: { entry, formats: ['iife' as const], name: 'calls' } }
  const [built] = (await build({ configFile: false, logLevel: 'error', build: options })) as Rollup.RollupOutput[]
  site = await serveLoopback((_request, response) => sendHtml(response, 200))
  browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--autoplay-policy=no-user-gesture-required'],
  })
  page = await browser.newPage()
  await page.exposeFunction('ask', (call: string, ...request: [string, string]) =>
    servers.get(call)!.answer(...request),
  )
  await page.goto(site.origin)
  await page.addScriptTag({ content: built!.output[0].code })
  await page.evaluate(() => {
    globalThis.people = {}
    // Whoever waits long for an answer waits a quarter of it.
    const wait = setTimeout
    globalThis.setTimeout = ((run: () => void, ms = 0) => wait(run, ms < 8000 ? ms : ms / 4)) as typeof setTimeout
    // A small white picture and a tone, for a hundred connections at once.
    const sound = new AudioContext()
    const ear = sound.createMediaStreamDestination()
    const tone = sound.createOscillator()
    tone.connect(ear)
    tone.start()
    navigator.mediaDevices.getUserMedia = async () => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 64, height: 36 })
      const context = canvas.getContext('2d')!
      context.fillStyle = 'white'
      setInterval(() => context.fillRect(0, 0, 64, 36), 200)
      return new MediaStream([...canvas.captureStream().getTracks(), ear.stream.getAudioTracks()[0]!.clone()])
    }
  })
})
afterAll(async () => {
  await browser?.close()
  await site?.close()
})

function join(call: string, me: string) {
  const { room } = servers.get(call)!
  room.enter({ id: me, name: me })
  return page.evaluate(
    ([call, me, initial]) => {
      const api = {
        pollCall: () => ask(call, me, 'poll'),
        callSignal: (_: string, to: string, type: string, payload: string) => ask(call, me, type, to, payload),
        setCallState: (_: string, state: object) => ask(call, me, 'state', state),
        leaveCall: async () => {},
      }
      const video = Object.assign(document.createElement('video'), { autoplay: true, muted: true })
      const engine = new calls.CallEngine('c', me, api, [], view => {
        Object.assign(people[`${call} ${me}`]!, { view })
        const [stream] = view.streams.values()
        if (stream && video.srcObject !== stream) video.srcObject = stream
      })
      people[`${call} ${me}`] = { engine, video, view: null as never }
      void engine.start('video', initial)
      engine.setViewing([me === '1' ? '2' : '1'])
    },
    [call, me, room.poll(me)] as const,
  )
}

/** Who gets a wrong picture, no sound or a wrong list of people. */
const wronged = (): Promise<string[]> =>
  page.evaluate(() => {
    const canvas = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true })!
    const isLight = (video: HTMLVideoElement) => {
      canvas.clearRect(0, 0, 1, 1)
      canvas.drawImage(video, 0, 0, 1, 1)
      return canvas.getImageData(0, 0, 1, 1).data[0]! > 200
    }
    const stateOf = ({ muted, cameraOff, handRaised }: Pick<CallViewState, 'muted' | 'cameraOff' | 'handRaised'>) =>
      JSON.stringify({ muted, cameraOff, handRaised })
    return Object.entries(people).flatMap(([name, { view, video }]) => {
      const otherId = name.endsWith('1') ? '2' : '1'
      const other = people[name.slice(0, -1) + otherId]!.view
      const listed = view.participants.find(({ userId }) => userId === otherId)
      const hears = view.streams.get(otherId)?.getAudioTracks().length === 1
      const isTold = listed && stateOf(listed) === stateOf(other)
      return isLight(video) === !other.cameraOff && hears && isTold ? [] : name
    })
  })

test.each([REFUSED, UNANSWERED, LOST, LATE])(
  'when one request %s, both still see, hear and are told the truth',
  async fault => {
    const names = [...servers.keys()].filter(name => name.endsWith(fault))
    for (const me of ['1', '2']) for (const name of names) await join(name, me)
    await expect.poll(wronged).toEqual([])

    for (const name of names) servers.get(name)!.room.moderate('1', 'mute', '2')
    const isMuted = () => page.evaluate(() => Object.values(people).filter(({ view }) => view.muted).length)
    await page.evaluate(async () => {
      for (const [name, { engine }] of Object.entries(people)) if (name.endsWith('2')) void engine.toggleCamera()
    })
    await expect.poll(isMuted).toBe(names.length)
    await expect.poll(wronged).toEqual([])
    await page.evaluate(() => {
      for (const { engine } of Object.values(people)) void engine.leave()
      globalThis.people = {}
    })
  },
)

test('one negotiation carries both pictures; somebody whom the server lets in once more, by an earlier start, still sees, is seen and is known to be muted', async () => {
  const name = 'no fault'
  const { room } = servers.get(name)!
  const signals = vi.spyOn(room, 'signal')
  await join(name, '1')
  await join(name, '2')
  await expect.poll(wronged).toEqual([])
  const [, answer] = signals.mock.calls.find(([, { type }]) => type === 'answer')!
  expect(answer.payload.match(/a=(sendrecv|recvonly)/g)).toEqual(['a=sendrecv', 'a=sendrecv'])

  await page.evaluate(() => people['no fault 2']!.engine.toggleMute())
  room.enter({ id: '2', name: '2' })
  await sleep(1500)
  await page.evaluate(initial => people['no fault 2']!.engine.reenter(initial), room.poll('2'))
  for (const _ of ['off', 'on']) {
    await page.evaluate(() => Promise.all(Object.values(people).map(({ engine }) => engine.toggleCamera())))
    await expect.poll(wronged).toEqual([])
  }
})
