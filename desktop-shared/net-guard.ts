import { createHash } from 'node:crypto'
import { mkdir, open, rename, rm } from 'node:fs/promises'
import { dirname } from 'node:path'
import { whileLocked } from './file-lock'
import { ignoreFailure } from './ignore-failure'

export type Fetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>

export interface CappedRead {
  bytes: number
  chunks: Uint8Array[]
}

export interface Download {
  bytes: number
  /** 64 lower-case hexadecimal digits. */
  sha256: string
}

export function isLoopback(hostname: string): boolean {
  return ['localhost', '127.0.0.1', '[::1]'].includes(hostname) || hostname.endsWith('.localhost')
}

let networkFetch: Fetch | undefined

/** Routes every guarded fetch through the runtime's network stack, with its proxies and certificates. */
export function useNetworkFetch(send: Fetch): void {
  networkFetch = send
}

/** A fetch that reaches one origin only: whatever it carries, a token above all, goes nowhere else. */
export function guardedFetch(origin: string, base?: Fetch): Fetch {
  const allowed = new URL(origin)
  if (allowed.protocol !== 'https:' && !(allowed.protocol === 'http:' && isLoopback(allowed.hostname))) {
    throw new Error('library.error.notHttps')
  }
  return async (input, init) => {
    const url = new URL(input instanceof Request ? input.url : input)
    // Not `url.origin`: a blob address borrows the origin of the page that made it.
    if (url.protocol !== allowed.protocol || url.host !== allowed.host) throw new Error('library.error.wrongHost')
    // Chromium's disk cache would keep answers past a sign-out, and serve them to whoever asks next.
    const guarded = { ...init, redirect: 'error', cache: 'no-store' } as const
    return (base ?? networkFetch ?? fetch)(input, guarded)
  }
}

/** Null when the answer is larger than allowed or has no body. */
export async function readCapped(
  response: Response,
  maxBytes: number,
  sink?: (chunk: Uint8Array) => Promise<void>,
): Promise<CappedRead | null> {
  if (Number(response.headers.get('content-length')) > maxBytes || !response.body) return null
  const reader = response.body.getReader()
  const read: CappedRead = { bytes: 0, chunks: [] }
  for (;;) {
    const { done, value } = await reader.read()
    if (done) return read
    read.bytes += value.byteLength
    if (read.bytes > maxBytes) {
      await reader.cancel().catch(ignoreFailure('cancel an oversized response'))
      return null
    }
    if (sink) await sink(value)
    else read.chunks.push(value)
  }
}

/** Null for every failure of the network or of the answer; only a 200 counts. */
export async function readText(
  send: Fetch,
  url: string,
  maxBytes: number,
  timeLimitMs = 15_000,
): Promise<string | null> {
  const read = await getWithin(send, url, timeLimitMs, { Accept: 'application/json' }, response =>
    readCapped(response, maxBytes),
  )
  return read && new TextDecoder().decode(Buffer.concat(read.chunks))
}

/** Half a minute: a virus scanner holds a new installer for longer than a small file. */
const SCAN_ATTEMPTS = 150
const whileScanned = <T>(step: () => Promise<T>): Promise<T> => whileLocked(step, undefined, SCAN_ATTEMPTS)

/** Downloads atomically: an existing file is replaced only by a complete new one. */
export async function downloadTo(
  send: Fetch,
  url: string,
  target: string,
  maxBytes: number,
  timeLimitMs = 1_800_000,
): Promise<Download | null> {
  const partial = `${target}.part`
  await mkdir(dirname(target), { recursive: true })
  const file = await open(partial, 'w')
  const hash = createHash('sha256')
  let read: CappedRead | null = null
  try {
    read = await getWithin(send, url, timeLimitMs, undefined, response =>
      readCapped(response, maxBytes, async chunk => {
        hash.update(chunk)
        await file.appendFile(chunk)
      }),
    )
    await file.sync()
  } catch (error) {
    ignoreFailure('flush a download')(error)
    read = null
  } finally {
    await file.close().catch(ignoreFailure('close a download'))
  }
  if (!read) {
    await rm(partial, { force: true }).catch(ignoreFailure('remove a partial download'))
    return null
  }
  try {
    await whileScanned(() => rename(partial, target))
  } catch (error) {
    await rm(partial, { force: true }).catch(ignoreFailure('remove a partial download'))
    throw error
  }
  return { bytes: read.bytes, sha256: hash.digest('hex') }
}

export async function hashFile(path: string): Promise<Download | null> {
  const hash = createHash('sha256')
  let bytes = 0
  try {
    const file = await whileScanned(() => open(path))
    for await (const chunk of file.createReadStream() as AsyncIterable<Buffer>) {
      bytes += chunk.byteLength
      hash.update(chunk)
    }
    return { bytes, sha256: hash.digest('hex') }
  } catch (error) {
    ignoreFailure('hash a file')(error)
    return null
  }
}

async function getWithin<T>(
  send: Fetch,
  url: string,
  timeLimitMs: number,
  headers: Record<string, string> | undefined,
  read: (response: Response) => Promise<T>,
): Promise<T | null> {
  const stopper = new AbortController()
  const timer = setTimeout(() => stopper.abort(), timeLimitMs)
  try {
    const response = await send(url, { headers, signal: stopper.signal })
    return response.status === 200 ? await read(response) : null
  } catch (error) {
    ignoreFailure('fetch a file')(error)
    return null
  } finally {
    clearTimeout(timer)
    // Frees the connection of an answer that was not read to its end.
    stopper.abort()
  }
}
