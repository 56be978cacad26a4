import { networkError } from './errors'

export type FetchLike = (url: string, init?: RequestInit) => Promise<Response>

export interface Answer {
  status: number
  ok: boolean
  contentType: string | null
  chunks: Uint8Array<ArrayBuffer>[]
}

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
 * One request and its whole answer. The time-out bounds silence, before the answer and inside its body, so that
 * a long download may take its time while a server that hangs cannot keep a request open for good.
 */
export async function exchange(
  send: FetchLike,
  url: string,
  init: RequestInit,
  timeoutMs: number,
  signal?: AbortSignal,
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
    return await untilAborted(readAnswer(send(url, { ...init, signal: stopper.signal }), heard), stopper.signal)
  } catch (error) {
    throw networkError((error instanceof Error && error.message) || undefined)
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', stop)
  }
}

async function readAnswer(pending: Promise<Response>, heard: () => void): Promise<Answer> {
  const response = await pending
  const chunks: Uint8Array<ArrayBuffer>[] = []
  const reader = response.body?.getReader()
  while (reader) {
    heard()
    const { done, value } = await reader.read()
    if (done) break
    chunks.push(value as Uint8Array<ArrayBuffer>)
  }
  return { status: response.status, ok: response.ok, contentType: response.headers.get('content-type'), chunks }
}

export function textOf(answer: Answer): string {
  const decoder = new TextDecoder()
  return answer.chunks.map(chunk => decoder.decode(chunk, { stream: true })).join('') + decoder.decode()
}
