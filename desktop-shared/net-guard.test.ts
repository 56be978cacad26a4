import { createHash } from 'node:crypto'
import { mkdtemp, open, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import type { ServerResponse } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { type Loopback, serveLoopback } from '../dev/testing/loopback'
import { downloadTo, type Fetch, guardedFetch, hashFile, readText } from './net-guard'

vi.mock('node:fs/promises', { spy: true })
vi.mock('node:timers/promises', { spy: true })

const MAX = 100_000

/** How servers answer, well and badly. */
const ANSWERS: Record<string, (response: ServerResponse) => unknown> = {
  '/exact': response => response.end('x'.repeat(MAX)),
  '/over': response => response.end('x'.repeat(MAX + 1)),
  '/over-undeclared': response => {
    response.write('x'.repeat(MAX))
    response.end('x')
  },
  '/endless': response => {
    const more = () => {
      while (!response.destroyed && response.write('x'.repeat(10_000)));
    }
    response.on('drain', more)
    more()
  },
  '/cut-short': response => {
    response.writeHead(200, { 'content-length': 10 }).write('x')
    setTimeout(() => response.destroy(), 20)
  },
  '/silent': response => response.writeHead(200).write('x'),
  '/created': response => response.writeHead(201).end('x'),
  '/moved': response => response.writeHead(302, { location: '/exact' }).end(),
}
const BAD = ['/over', '/over-undeclared', '/endless', '/cut-short', '/silent', '/created', '/moved', '/missing']

let server: Loopback
let send: Fetch
let folder: string
beforeAll(async () => {
  server = await serveLoopback(({ url }, response) =>
    (ANSWERS[url] ?? (() => response.writeHead(404).end('x')))(response),
  )
  send = guardedFetch(server.origin)
})
afterAll(() => server.close())
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'net-guard-'))
  return () => rm(folder, { recursive: true })
})

describe('guardedFetch', () => {
  it.each([
    [
      'https://shop.test',
      ['https://shop.test:443/a', new URL('https://shop.test/a'), new Request('https://shop.test/b')],
    ],
    ['http://api.localhost:81', ['http://api.localhost:81/']],
  ])('lets requests to %s through, without redirects and past the cache', async (origin, inputs) => {
    const seen: unknown[] = []
    const guarded = guardedFetch(origin, async (_input, init) => {
      seen.push(init)
      return new Response()
    })
    for (const input of inputs) await guarded(input, { redirect: 'follow' })
    expect(seen).toEqual(inputs.map(() => ({ redirect: 'error', cache: 'no-store' })))
  })

  it.each([
    'https://shop.test:444/',
    'http://shop.test/',
    'https://shop.test.evil.test/',
    'https://shop.test@evil.test/',
    'blob:https://shop.test/1',
    new Request('https://evil.test/'),
  ])('sends nothing to %s', async input => {
    const guarded = guardedFetch('https://shop.test', () => expect.unreachable())
    await expect(guarded(input)).rejects.toThrow('library.error.wrongHost')
  })

  it.each(['http://shop.test', 'http://localhost.evil.test', 'ftp://localhost'])('is not made for %s', origin => {
    expect(() => guardedFetch(origin)).toThrow('library.error.notHttps')
  })

  it('fails on a redirect', async () => {
    await expect(send(`${server.origin}/moved`)).rejects.toThrow()
    expect(server.seen.map(({ url }) => url)).not.toContain('/exact')
  })
})

it('reads a text of the allowed size, and nothing else', async () => {
  expect(await readText(send, `${server.origin}/exact`, MAX)).toHaveLength(MAX)
  const texts = await Promise.all(BAD.map(path => readText(send, server.origin + path, MAX, 300)))
  expect(texts).toEqual(BAD.map(() => null))
  expect(await readText(send, 'https://elsewhere.test/', MAX)).toBeNull()
})

describe('downloadTo', () => {
  it('leaves the whole file with its hash', async () => {
    const target = join(folder, 'new', 'file')
    const sha256 = createHash('sha256').update('x'.repeat(MAX)).digest('hex')
    const download = await downloadTo(send, `${server.origin}/exact`, target, MAX)
    expect(download).toEqual({ bytes: MAX, sha256 })
    expect(await hashFile(target)).toEqual(download)
    expect(await readdir(join(folder, 'new'))).toEqual(['file'])
  })

  it('waits for a virus scanner to let go of the new file, which takes up to half a minute', async () => {
    const locked = Object.assign(new Error('locked'), { code: 'EBUSY' })
    const target = join(folder, 'file')
    vi.mocked(pause).mockImplementation(async () => {})
    for (let waited = 0; waited < 29_000; waited += 200) vi.mocked(rename).mockRejectedValueOnce(locked)
    const download = await downloadTo(send, `${server.origin}/exact`, target, MAX)
    expect(download).toMatchObject({ bytes: MAX })
    vi.mocked(open).mockRejectedValueOnce(locked)
    expect(await hashFile(target)).toEqual(download)
  })

  it('keeps the earlier file when the new one fails', async () => {
    const target = join(folder, 'file')
    await writeFile(target, 'earlier')
    for (const path of BAD) expect(await downloadTo(send, server.origin + path, target, MAX, 300)).toBeNull()
    expect(await readdir(folder)).toEqual(['file'])
    expect(await readFile(target, 'utf8')).toBe('earlier')
    expect(await hashFile(join(folder, 'none'))).toBeNull()
  })
})
