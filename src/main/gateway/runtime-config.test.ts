import { afterEach, expect, it } from 'vitest'
import { type Loopback, sendJson, serveLoopback } from '../../../dev/testing/loopback'
import { checkIceUrl, checkServer, pageConfigFrom, pageConfigReader } from './runtime-config'

it.each([
  ['stun:stun.shop.test', true],
  [' turns:Turn.Shop.test:443?transport=tcp ', true],
  ['turn:10.0.0.1:3478', true],
  ['stun:stun.shop.test?transport=udp', false],
  ['STUN:stun.shop.test', false],
  ['stun:localhost', false],
  ['stun:[::1]', false],
  ['stun:a.test:0', false],
  ['stun:a.test:65536', false],
  ['turn:a.test?transport=tls', false],
  ['turn:user@a.test', false],
  [`stun:${'a.'.repeat(148)}test`, false],
  [7, false],
])('checkIceUrl %s', (url, fine) => {
  expect(checkIceUrl(url)).toBe(fine ? String(url).trim() : null)
})

const stun = { urls: ['stun:a.test'] }
const turn = { urls: ['stun:a.test', 'turn:a.test'], username: 'u', credential: 'p' }
it.each([
  [{ urls: 'stun:a.test', extra: 1 }, stun],
  [turn, turn],
  [{ ...turn, credential: undefined }, null],
  [{ ...turn, credential: 'a b' }, null],
  [{ ...stun, username: null }, null],
  [{ urls: [] }, null],
  [{ urls: Array(5).fill('stun:a.test') }, null],
  [{ urls: ['stun:a.test', 'https://a.test'] }, null],
  [[], null],
])('checkServer %j', (server, accepted) => {
  expect(checkServer(server)).toEqual(accepted)
})

it.each([
  [
    { callIceServers: Array(8).fill(stun), baseDomain: ' Shop.TEST ' },
    { callIceServers: Array(8).fill(stun), baseDomain: 'shop.test' },
  ],
  [{ callIceServers: Array(9).fill(stun), authHost: 'a_b.test', helpHost: 'help.test' }, { helpHost: 'help.test' }],
  [{ callIceServers: [stun, {}], apiBaseUrl: 'https://evil.test' }, {}],
  [{ helpHost: 'help.test', filler: 'x'.repeat(65_536) }, {}],
  [[], {}],
])('pageConfigFrom case %#', (file, config) => {
  expect(pageConfigFrom(JSON.stringify(file))).toEqual(config)
  expect(pageConfigFrom(`${JSON.stringify(file)}}`)).toEqual({})
})

let server: Loopback | undefined
afterEach(() => server?.close())

it('asks a company again only while it gave nothing usable', async () => {
  const files = [{}, { helpHost: 'help.test' }, { helpHost: 'changed.test' }]
  server = await serveLoopback((_request, response) => sendJson(response, 200, files.shift()))
  const { origin, seen } = server
  const read = pageConfigReader(() => origin)
  expect(await Promise.all([read('a.test'), read('a.test')])).toEqual([{}, {}])
  expect(await read('a.test')).toEqual({ helpHost: 'help.test' })
  expect(await read('a.test')).toEqual({ helpHost: 'help.test' })
  expect(seen.map(({ url }) => url)).toEqual(['/config.json', '/config.json'])
  expect(await pageConfigReader(() => 'http://not-https.test')('b.test')).toEqual({})
})
