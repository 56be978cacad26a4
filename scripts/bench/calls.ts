import type { Page } from 'playwright-core'
import { PERSON_CAMERA } from '../../dev/testing/fake-devices'
import { callOf, joinCall, leaveCalls, openCheck, press, startCaller, tileOf } from '../../tests/helpers/calling'
import { endAll, startCompany } from '../../tests/helpers/program'
import { type Figure, median } from './figure'

const JOINS = 10
const SLOW_JOINS = 30
const SLOW_CAMERA_MS = 1200
const DEAD_AFTER_MS = 15_000
const CALLS_FOR_MEMORY = 20

/** Tomas joins Ines again and again. He is the polite side, whose early rollback can kill a connection. */
export async function benchCalls(): Promise<Figure[]> {
  const company = await startCompany()
  try {
    const [{ page: ines }, { page: tomas }] = await Promise.all([
      startCaller(company, 'ines', [PERSON_CAMERA]),
      startCaller(company, 'tomas'),
    ])
    const pairs: number[] = []
    for (let n = 0; n < JOINS; n++) pairs.push(await timePlainPair(tomas))

    await joinCall(ines, 'Kiln room')
    const joins = await timeJoins(ines, tomas, JOINS)
    const before = await weigh(tomas)
    await tomas.evaluate(ms => (globalThis.slowDevicesMs = ms), SLOW_CAMERA_MS)
    const slowJoins = await timeJoins(ines, tomas, CALLS_FOR_MEMORY)
    const after = await weigh(tomas)
    slowJoins.push(...(await timeJoins(ines, tomas, SLOW_JOINS - CALLS_FOR_MEMORY)))
    const framesPerSecond = await blurredFrameRate(ines, tomas)
    const dead = [...joins, ...slowJoins].filter(ms => ms === Infinity).length
    return [
      { name: 'A plain pair of connections, from the offer to the first frame', value: median(pairs), unit: 'ms' },
      { name: 'From the click to both pictures', value: median(joins), unit: 'ms', atMost: 2500 },
      { name: `The same with a camera that opens ${SLOW_CAMERA_MS} ms later`, value: median(slowJoins), unit: 'ms' },
      { name: `Dead joins of ${JOINS + SLOW_JOINS}`, value: dead, unit: '', atMost: 0 },
      // 15 a second, with room for one frame in twenty at the ends of the count.
      { name: 'Between two blurred frames at the other side', value: 1000 / framesPerSecond, unit: 'ms', atMost: 70 },
      {
        name: `Growth of the page's heap over ${CALLS_FOR_MEMORY} calls`,
        value: after.megabytes - before.megabytes,
        unit: 'MB',
        atMost: 2,
      },
      { name: 'Connections and audio graphs left over', value: after.leftOver - before.leftOver, unit: '', atMost: 0 },
    ]
  } finally {
    await endAll(company)
  }
}

/** Infinity for a join that brought no picture. */
async function timeJoins(ines: Page, tomas: Page, count: number): Promise<number[]> {
  const times: number[] = []
  while (times.length < count) {
    await openCheck(tomas, 'Kiln room')
    await tomas.waitForFunction(() => document.querySelector('video')?.readyState)
    // Anywhere between two polls of hers.
    await tomas.waitForTimeout(Math.random() * 1000)
    const clicked = whenClicked(tomas)
    const seen = Promise.all([whenSeen(ines, 'Tomas Varga'), whenSeen(tomas, 'Ines Moreau')])
    await press(tomas, 'Join now')
    times.push(Math.max(...(await seen)) - (await clicked))
    await leaveCalls(tomas)
    await tileOf(ines, 'Tomas Varga').waitFor({ state: 'detached' })
  }
  return times
}

export const whenClicked = (page: Page): Promise<number> =>
  page.evaluate(
    () =>
      new Promise<number>(resolve =>
        addEventListener('click', () => resolve(Date.now()), { capture: true, once: true }),
      ),
  )

export const whenSeen = (page: Page, name: string): Promise<number> =>
  page
    .waitForFunction(
      label =>
        document.querySelector(`[aria-label="${label}"] video`)?.checkVisibility({ visibilityProperty: true }) &&
        Date.now(),
      name,
      { timeout: DEAD_AFTER_MS },
    )
    .then(
      async moment => Number(await moment.jsonValue()),
      () => Infinity,
    )

async function blurredFrameRate(ines: Page, tomas: Page): Promise<number> {
  await joinCall(tomas, 'Kiln room')
  await press(ines, 'Backgrounds')
  await press(ines, 'Blur')
  await callOf(ines).getByText('Preparing the background').waitFor({ state: 'detached' })
  await tomas.waitForTimeout(3000)
  return tileOf(tomas, 'Ines Moreau')
    .locator('video')
    .evaluate(async (video: HTMLVideoElement) => {
      const counted = () => video.getVideoPlaybackQuality().totalVideoFrames
      const [first, began] = [counted(), performance.now()]
      await new Promise(resolve => setTimeout(resolve, 10_000))
      return ((counted() - first) * 1000) / (performance.now() - began)
    })
}

async function weigh(page: Page): Promise<{ megabytes: number; leftOver: number }> {
  await page.evaluate(() => void openedTracks.splice(0))
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  for (let n = 0; n < 3; n++) await devtools.send('HeapProfiler.collectGarbage')
  const { metrics } = await devtools.send('Performance.getMetrics')
  const metric = (wanted: string) => metrics.find(({ name }) => name === wanted)?.value ?? Number.NaN
  return { megabytes: metric('JSHeapUsedSize') / 1e6, leftOver: metric('RTCPeerConnections') + metric('AudioHandlers') }
}

/** The yardstick: two connections in one page, without a server between them. */
const timePlainPair = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const camera = await navigator.mediaDevices.getUserMedia({ video: { width: 640, height: 360, frameRate: 15 } })
    const [from, to] = [new RTCPeerConnection(), new RTCPeerConnection()]
    const video = document.body.appendChild(
      Object.assign(document.createElement('video'), { autoplay: true, muted: true }),
    )
    from.addEventListener('icecandidate', ({ candidate }) => candidate && void to.addIceCandidate(candidate))
    to.addEventListener('icecandidate', ({ candidate }) => candidate && void from.addIceCandidate(candidate))
    to.addEventListener('track', ({ track }) => (video.srcObject = new MediaStream([track])))
    for (const track of camera.getTracks()) from.addTrack(track)
    const began = performance.now()
    await from.setLocalDescription()
    await to.setRemoteDescription(from.localDescription!)
    await to.setLocalDescription()
    await from.setRemoteDescription(to.localDescription!)
    await new Promise(resolve => video.requestVideoFrameCallback(resolve))
    const took = performance.now() - began
    for (const connection of [from, to]) connection.close()
    for (const track of camera.getTracks()) track.stop()
    video.remove()
    return took
  })
