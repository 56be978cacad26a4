import { networkError, VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { ConnectivityMonitor, probeReachability } from './connectivity'

const refused = new VeltoApiError({ code: 'server_error', status: 0, message: 'Not available' })

it.each([
  ['a value', () => Promise.resolve({}), false, 'reachable'],
  ['a refusal', () => Promise.reject(new VeltoApiError({ code: 'x', status: 404, message: '' })), true, 'reachable'],
  ["a proxy's page", () => Promise.reject(new VeltoNonApiResponseError('GET', 502, null)), true, 'reachable'],
  ['no answer', () => Promise.reject(networkError()), false, 'unreachable'],
  ['nothing sent, browser online', () => Promise.reject(refused), false, 'reachable'],
  ['nothing sent, browser offline', () => Promise.reject(refused), true, 'unreachable'],
])('the probe given %s', async (_name, request, browserOffline, reach) => {
  const transport = { kind: 'http', request: request as () => Promise<never> } as const
  expect(await probeReachability(transport, () => browserOffline)).toBe(reach)
})

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('goes offline after two failed probes and comes back by itself', async () => {
  let reachable = true
  const probe = vi.fn<() => Promise<'reachable' | 'unreachable'>>(async () => (reachable ? 'reachable' : 'unreachable'))
  const monitor = new ConnectivityMonitor(probe)
  const heard: boolean[] = []
  monitor.subscribe(() => heard.push(monitor.isOnline()))

  await monitor.suspect()
  expect(heard).toEqual([])

  reachable = false
  probe.mockClear()
  void monitor.suspect()
  void monitor.suspect()
  await vi.advanceTimersByTimeAsync(2999)
  expect([probe.mock.calls.length, heard]).toEqual([1, []])
  await vi.advanceTimersByTimeAsync(1)
  expect([probe.mock.calls.length, heard]).toEqual([2, [false]])
  await vi.advanceTimersByTimeAsync(30_000)
  expect(probe).toHaveBeenCalledTimes(4)

  reachable = true
  await monitor.recheckNow()
  await vi.advanceTimersByTimeAsync(60_000)
  expect([probe.mock.calls.length, heard]).toEqual([5, [false, true]])
})
