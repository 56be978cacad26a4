import { networkError, VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import type { RequestSpec, Transport } from '@velto/api-client/request'
import type { ParloBridge } from '../../shared/page-bridge'
import { mayArriveTwice, PART_BYTES, type WireBody, type WireError, type WireRequest } from '../../shared/wire'
import { finishBeforeLeaving } from '../kept/leaving'

let lastRequest = 0

/** Ids never repeat while the page lives, because the host cancels a request whose id is reused. */
function nextRequestId(): string {
  lastRequest = (lastRequest + 1) % 1e9
  return `r${Date.now().toString(36)}-${lastRequest.toString(36)}`
}

/** The sign-in whose screens are shown; 0 before the first. */
let session = 0

/** Called when the screens of a sign-in mount, by when those of the one before are gone. */
export const speakFor = (current: number): void => void (session = current)

/** Nobody reads the answer once they have left. */
const isQuestionToAi = (path: string): boolean => /\/(?:analyse|summarise)$|^\/ai\/assist\//.test(path)

type Bridge = Pick<ParloBridge, 'api' | 'apiPart' | 'apiRest' | 'apiAbort'>

/** The page has no network: each request goes to the host, which checks it and carries it to the company. */
export class BridgeTransport implements Transport {
  readonly kind = 'http'
  readonly #bridge: Bridge

  constructor(bridge: Bridge) {
    this.#bridge = bridge
  }

  request<T = unknown>(spec: RequestSpec): Promise<T> {
    const answer = this.#ask<T>(spec)
    const isMissed = !mayArriveTwice(spec.method, spec.path) && !isQuestionToAi(spec.path)
    return isMissed ? finishBeforeLeaving(answer) : answer
  }

  async #ask<T>(spec: RequestSpec): Promise<T> {
    const { signal } = spec
    if (signal?.aborted) throw networkError()
    const id = nextRequestId()
    // Noted now: somebody else may have signed in by the time a large file is read.
    const madeIn = session
    const abort = () => this.#bridge.apiAbort(id)
    signal?.addEventListener('abort', abort, { once: true })
    try {
      const body = spec.body instanceof Blob ? await this.#sendAhead(id, spec.body, signal) : spec.body
      const request = await toWireRequest(id, { ...spec, body })
      if (spec.body instanceof Blob && request.body?.kind === 'bytes') {
        request.body.at = spec.body.size - request.body.bytes.length
      }
      if (signal?.aborted) throw networkError()
      const response = await crossing(this.#bridge.api(request, madeIn))
      if (!response.ok) throw errorFromWire(response.error)
      return (response.kind === 'json' ? response.value : await this.#whole(id, response)) as T
    } finally {
      signal?.removeEventListener('abort', abort)
    }
  }

  /** Sends all of a file but its last part, which it gives back. */
  async #sendAhead(id: string, file: Blob, signal: AbortSignal | undefined): Promise<Blob> {
    let at = 0
    try {
      for (; file.size - at > PART_BYTES && !signal?.aborted; at += PART_BYTES) {
        const part = await file.slice(at, at + PART_BYTES).arrayBuffer()
        await crossing(this.#bridge.apiPart(id, new Uint8Array(part)))
      }
    } catch (error) {
      // The host would keep what it has.
      this.#bridge.apiAbort(id)
      throw error
    }
    return at === 0 ? file : file.slice(at, file.size, file.type)
  }

  /** A file that came as the answer, with the parts that the host still has. */
  async #whole(id: string, { bytes, type }: { bytes: Uint8Array; type: string }): Promise<Blob> {
    const parts: Blob[] = []
    for (let part: Uint8Array | null = bytes; ; part = await crossing(this.#bridge.apiRest(id))) {
      if (!part) throw networkError()
      parts.push(new Blob([part as Uint8Array<ArrayBuffer>]))
      if (part.length < PART_BYTES) return new Blob(parts, { type })
    }
  }
}

const crossing = <Answer>(answer: Promise<Answer>): Promise<Answer> =>
  answer.catch(() => {
    throw networkError()
  })

export async function toWireRequest(id: string, spec: RequestSpec): Promise<WireRequest> {
  const { method, path, query, headers, binary, timeoutMs } = spec
  const body = await toWireBody(spec.body)
  return {
    id,
    method,
    path,
    ...(query && { query: { ...query } }),
    ...(body && { body }),
    ...(headers && { headers: { ...headers } }),
    ...(binary && { binary }),
    ...(timeoutMs !== undefined && { timeoutMs }),
  }
}

async function toWireBody(body: unknown): Promise<WireBody | undefined> {
  if (body == null) return undefined
  if (body instanceof Blob) return { kind: 'bytes', bytes: new Uint8Array(await body.arrayBuffer()), type: body.type }
  if (body instanceof ArrayBuffer) return { kind: 'bytes', bytes: new Uint8Array(body.slice(0)), type: '' }
  if (ArrayBuffer.isView(body)) {
    // A copy: the bridge would send the whole buffer behind a view.
    const bytes = new Uint8Array(body.buffer, body.byteOffset, body.byteLength).slice()
    return { kind: 'bytes', bytes, type: '' }
  }
  if (body instanceof FormData || body instanceof URLSearchParams || body instanceof ReadableStream) {
    throw new TypeError('Velto Parlo for Windows sends JSON or bytes only.')
  }
  // Only JSON can cross the bridge: dates become strings, undefined members and functions are dropped.
  const text = JSON.stringify(body) as string | undefined
  return text === undefined ? undefined : { kind: 'json', value: JSON.parse(text) as unknown }
}

function errorFromWire(error: WireError): VeltoApiError {
  if (error.kind === 'api') return new VeltoApiError(error)
  if (error.kind === 'nonApi') return new VeltoNonApiResponseError(error.method, error.status, error.contentType)
  return new VeltoApiError({
    code: 'server_error',
    status: 0,
    message: `Not available in Velto Parlo for Windows (${error.reason}).`,
  })
}

/** The host doesn't let this request through: asking again won't change that. */
export const isHostRefusal = (error: unknown): error is VeltoApiError =>
  error instanceof VeltoApiError && error.status === 0 && error.code === 'server_error'
