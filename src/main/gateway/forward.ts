import type { RequestSpec, Transport } from '@velto/api-client'
import { wholeCharacters } from '@velto/core/cut-text'
import type { WireError, WireRequest, WireResponse } from '../../shared/wire'
import { checkWireRequest, scrubSecrets } from './policy'
import { isRecord } from '../base/untrusted'

const MAX_MESSAGE = 2000
/** Replaces a network error's own message, which may contain a URL that the page must not see. */
const NETWORK_FAILURE = 'Network request failed'

/** The page requests under way, so that the page or the end of a session can stop them. */
export class InFlight {
  readonly #open = new Map<string, AbortController>()

  get size(): number {
    return this.#open.size
  }

  /** Aborts an older request with the same id. */
  start(senderId: number, requestId: string): AbortSignal {
    this.abort(senderId, requestId)
    const controller = new AbortController()
    this.#open.set(`${senderId}:${requestId}`, controller)
    return controller.signal
  }

  /** Removes only the request that owns `signal`: a newer one with the same id stays open. */
  finish(senderId: number, requestId: string, signal: AbortSignal): void {
    const key = `${senderId}:${requestId}`
    if (this.#open.get(key)?.signal === signal) this.#open.delete(key)
  }

  abort(senderId: number, requestId: unknown): void {
    if (typeof requestId !== 'string') return
    const key = `${senderId}:${requestId}`
    const controller = this.#open.get(key)
    this.#open.delete(key)
    controller?.abort()
  }

  abortAll(): void {
    const controllers = [...this.#open.values()]
    this.#open.clear()
    for (const controller of controllers) controller.abort()
  }
}

/** Answers one call of the api channel. `lane` is null while nobody is signed in. */
export async function answerPage(
  inFlight: InFlight,
  senderId: number,
  raw: unknown,
  lane: Transport | null,
): Promise<WireResponse> {
  const id = isRecord(raw) ? raw.id : undefined
  if (typeof id !== 'string') return forward(raw, null)
  const signal = inFlight.start(senderId, id)
  try {
    return await forward(raw, lane, signal)
  } finally {
    inFlight.finish(senderId, id, signal)
  }
}

export async function forward(raw: unknown, lane: Transport | null, signal?: AbortSignal): Promise<WireResponse> {
  const request = checkWireRequest(raw)
  if (!request.ok) return { ok: false, error: { kind: 'refused', reason: request.reason } }
  if (!lane) return { ok: false, error: { kind: 'refused', reason: 'signedOut' } }
  try {
    const value = await lane.request(specFrom(request.value, signal))
    if (value instanceof Blob) {
      return { ok: true, kind: 'bytes', bytes: new Uint8Array(await value.arrayBuffer()), type: value.type }
    }
    return { ok: true, kind: 'json', value: scrubSecrets(value) }
  } catch (error) {
    return { ok: false, error: wireErrorOf(error) }
  }
}

function specFrom({ id: _id, body, ...request }: WireRequest, signal: AbortSignal | undefined): RequestSpec {
  const spec: RequestSpec = { ...request, signal }
  if (body?.kind === 'json') spec.body = body.value
  // A Blob goes out raw, with its own type as the content type or with none.
  if (body?.kind === 'bytes') spec.body = new Blob([body.bytes as Uint8Array<ArrayBuffer>], { type: body.type })
  return spec
}

/** What the page may know of a failure: no address, no token. */
export function wireErrorOf(error: unknown): WireError {
  const from = (error ?? {}) as Record<string, unknown>
  const { code, status, message, fieldErrors, traceId } = from
  if (from.name === 'VeltoNonApiResponseError') {
    return {
      kind: 'nonApi',
      method: typeof from.method === 'string' ? from.method : 'GET',
      status: typeof status === 'number' ? status : 0,
      contentType: typeof from.contentType === 'string' ? from.contentType : null,
    }
  }
  if (typeof code !== 'string' || typeof status !== 'number') {
    return { kind: 'api', code: 'network_error', status: 0, message: NETWORK_FAILURE }
  }
  const action = actionOf(from.action)
  return {
    kind: 'api',
    code,
    status,
    message:
      code === 'network_error'
        ? NETWORK_FAILURE
        : wholeCharacters(typeof message === 'string' ? message : '', MAX_MESSAGE),
    ...(typeof fieldErrors === 'object' &&
      fieldErrors !== null && { fieldErrors: scrubSecrets(fieldErrors) as Record<string, string[]> }),
    ...(typeof traceId === 'string' && { traceId }),
    ...(action && { action }),
  }
}

function actionOf(value: unknown): (WireError & { kind: 'api' })['action'] {
  const { labelKey, route, permission } = (value ?? {}) as Record<string, unknown>
  if (typeof labelKey !== 'string' || typeof route !== 'string') return undefined
  return typeof permission === 'string' ? { labelKey, route, permission } : { labelKey, route }
}
