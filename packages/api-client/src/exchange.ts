import { networkError, VeltoApiError } from './errors'

export type FetchLike = (url: string, init?: RequestInit) => Promise<Response>

export interface Answer {
  status: number
  ok: boolean
  contentType: string | null
  chunks: Uint8Array<ArrayBuffer>[]
}

interface ExchangeOptions {
  timeoutMs: number
  signal?: AbortSignal
  /** A successful answer is a file. */
  binary?: boolean
}

const MAX_TEXT_BYTES = 32 * 1024 * 1024
const MAX_DOWNLOAD_BYTES = 256 * 1024 * 1024

/** Settles with the work, or rejects with a network error as soon as the signal aborts, even if the work goes on. */
export async function untilAborted<T>(work: Promise<T>, signal: AbortSignal | undefined): Promise<T> {
  if (!signal) return work
  let stop: (() => void) | undefined
  const aborted = new Promise<never>((_resolve, reject) => {
    stop = () => reject(networkError())
    if (signal.aborted) stop()
    else signal.addEventListener('abort', stop, { once: true })
  })
  try {
    return await Promise.race([work, aborted])
  } finally {
    signal.removeEventListener('abort', stop!)
  }
}

/**
 * One request and its whole answer, within the time-out and a size limit. Only a file may take longer while it keeps
 * coming: for it the time-out bounds each silence.
 */
export async function exchange(
  send: FetchLike,
  url: string,
  init: RequestInit,
  { timeoutMs, signal, binary = false }: ExchangeOptions,
): Promise<Answer> {
  const stopper = new AbortController()
  const stop = () => stopper.abort()
  let timer = setTimeout(stop, timeoutMs)
  const heard = () => {
    clearTimeout(timer)
    if (!stopper.signal.aborted) timer = setTimeout(stop, timeoutMs)
  }
  signal?.addEventListener('abort', stop, { once: true })
  if (signal?.aborted) stop()
  try {
    const answer = send(url, { ...init, signal: stopper.signal }).then(response =>
      binary && response.ok ? readAnswer(response, MAX_DOWNLOAD_BYTES, heard) : readAnswer(response, MAX_TEXT_BYTES),
    )
    return await untilAborted(answer, stopper.signal)
  } catch (error) {
    // Closes the connection of an answer that was not read to its end.
    stop()
    throw error instanceof VeltoApiError ? error : networkError((error instanceof Error && error.message) || undefined)
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', stop)
  }
}

async function readAnswer(
  { status, ok, headers, body }: Response,
  maxBytes: number,
  heard?: () => void,
): Promise<Answer> {
  const chunks: Uint8Array<ArrayBuffer>[] = []
  const reader = body?.getReader()
  let bytes = 0
  while (reader) {
    heard?.()
    const { done, value } = await reader.read()
    if (done) break
    bytes += value.byteLength
    // Not a network error, which would be retried.
    if (bytes > maxBytes) throw new VeltoApiError({ code: 'server_error', status, message: 'errors.serverError' })
    chunks.push(value as Uint8Array<ArrayBuffer>)
  }
  return { status, ok, contentType: headers.get('content-type'), chunks }
}

export function textOf(answer: Answer): string {
  const decoder = new TextDecoder()
  return answer.chunks.map(chunk => decoder.decode(chunk, { stream: true })).join('') + decoder.decode()
}
