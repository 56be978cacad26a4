import { networkError, VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import type { RequestSpec, Transport } from '@velto/api-client/request'
import type { ParloBridge } from '../../shared/page-bridge'
import type { WireBody, WireError, WireRequest, WireResponse } from '../../shared/wire'
import { finishBeforeLeaving } from '../unsent'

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

/** A call's traffic, read marks and questions to the AI. Nobody misses them once they have left. */
const NOT_MISSED = /\/(?:analyse|poll|presented|read|signal|state|summarise)$|^\/ai\/assist\//

/** The page has no network: each request goes to the host, which checks it and carries it to the company. */
export class BridgeTransport implements Transport {
  readonly kind = 'http'
  readonly #bridge: Pick<ParloBridge, 'api' | 'apiAbort'>

  constructor(bridge: Pick<ParloBridge, 'api' | 'apiAbort'>) {
    this.#bridge = bridge
  }

  request<T = unknown>(spec: RequestSpec): Promise<T> {
    const answer = this.#ask<T>(spec)
    return spec.method === 'GET' || NOT_MISSED.test(spec.path) ? answer : finishBeforeLeaving(answer)
  }

  async #ask<T>(spec: RequestSpec): Promise<T> {
    const { signal } = spec
    if (signal?.aborted) throw networkError()
    const id = nextRequestId()
    // Noted now: somebody else may have signed in by the time a large file is read.
    const madeIn = session
    const request = await toWireRequest(id, spec)
    // An abort that came while a large file was being read had no request to cancel in the host.
    if (signal?.aborted) throw networkError()
    const abort = () => this.#bridge.apiAbort(id)
    signal?.addEventListener('abort', abort, { once: true })
    let response: WireResponse
    try {
      response = await this.#bridge.api(request, madeIn)
    } catch {
      throw networkError()
    } finally {
      signal?.removeEventListener('abort', abort)
    }
    if (!response.ok) throw errorFromWire(response.error)
    if (response.kind === 'json') return response.value as T
    return new Blob([response.bytes as Uint8Array<ArrayBuffer>], { type: response.type }) as T
  }
}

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
