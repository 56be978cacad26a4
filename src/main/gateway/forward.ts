import type { RequestSpec, Transport } from '@velto/api-client'
import { wholeCharacters } from '@velto/core/cut-text'
import {
  MAX_FILE_BYTES,
  PART_BYTES,
  type RefusalReason,
  type WireError,
  type WireRequest,
  type WireResponse,
} from '../../shared/wire'
import { isRecord } from '../base/untrusted'
import { checkWireRequest, scrubSecrets } from './policy'

const MAX_MESSAGE = 2000
/** Replaces a network error's own message, which may contain a URL that the page must not see. */
const NETWORK_FAILURE = 'Network request failed'

const sizeOf = (parts: Blob[]): number => parts.reduce((sum, { size }) => sum + size, 0)

/** The page requests under way, so that the page or the end of a session can stop them. */
export class InFlight {
  readonly #open = new Map<string, AbortController>()
  /** What came of a file ahead of its request, or is left of one that answers it. */
  readonly #parts = new Map<string, Blob[]>()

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
    this.#parts.delete(key)
    controller?.abort()
  }

  abortAll(): void {
    const controllers = [...this.#open.values()]
    this.#open.clear()
    this.#parts.clear()
    for (const controller of controllers) controller.abort()
  }

  addPart(senderId: number, requestId: unknown, bytes: unknown): void {
    if (typeof requestId !== 'string' || !(bytes instanceof Uint8Array)) return
    const parts = this.takeParts(senderId, requestId)
    // What is too much already is refused with its request, and needs no more room here.
    if (sizeOf(parts) <= MAX_FILE_BYTES) parts.push(new Blob([bytes as Uint8Array<ArrayBuffer>]))
    this.keepParts(senderId, requestId, parts)
  }

  keepParts(senderId: number, requestId: string, parts: Blob[]): void {
    if (parts.length > 0) this.#parts.set(`${senderId}:${requestId}`, parts)
  }

  takeParts(senderId: number, requestId: string): Blob[] {
    const key = `${senderId}:${requestId}`
    const parts = this.#parts.get(key) ?? []
    this.#parts.delete(key)
    return parts
  }

  async nextPart(senderId: number, requestId: unknown): Promise<Uint8Array | null> {
    if (typeof requestId !== 'string') return null
    const [next, ...rest] = this.takeParts(senderId, requestId)
    this.keepParts(senderId, requestId, rest)
    return next ? bytesOf(next) : null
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
  const parts = inFlight.takeParts(senderId, id)
  const signal = inFlight.start(senderId, id)
  try {
    const answer = await forward(raw, lane, signal, parts)
    if (!signal.aborted) inFlight.keepParts(senderId, id, parts)
    return answer
  } finally {
    inFlight.finish(senderId, id, signal)
  }
}

const LOST: WireResponse = { ok: false, error: wireErrorOf(null) }
const refused = (reason: RefusalReason): WireResponse => ({ ok: false, error: { kind: 'refused', reason } })

/** `parts` came ahead of the request's own bytes; afterwards they are those that follow the answer's. */
export async function forward(
  raw: unknown,
  lane: Transport | null,
  signal?: AbortSignal,
  parts: Blob[] = [],
): Promise<WireResponse> {
  const ahead = parts.splice(0)
  const request = checkWireRequest(raw)
  if (!request.ok) return refused(request.reason)
  const spec = specFrom(request.value, ahead, signal)
  if (spec.body instanceof Blob && spec.body.size > MAX_FILE_BYTES) return refused('body')
  if (!lane) return refused('signedOut')
  // Parts are dropped when a session is left, also by a switch that then fails: the file would be stored cut.
  if (request.value.body?.kind === 'bytes' && request.value.body.at !== sizeOf(ahead)) return LOST
  try {
    const value = await lane.request(spec)
    if (value instanceof Blob) {
      for (let at = PART_BYTES; at <= value.size; at += PART_BYTES) parts.push(value.slice(at, at + PART_BYTES))
      return { ok: true, kind: 'bytes', bytes: await bytesOf(value.slice(0, PART_BYTES)), type: value.type }
    }
    return { ok: true, kind: 'json', value: scrubSecrets(value) }
  } catch (error) {
    return { ok: false, error: wireErrorOf(error) }
  }
}

const bytesOf = async (file: Blob): Promise<Uint8Array> => new Uint8Array(await file.arrayBuffer())

function specFrom(
  { id: _id, body, ...request }: WireRequest,
  ahead: Blob[],
  signal: AbortSignal | undefined,
): RequestSpec {
  const spec: RequestSpec = { ...request, signal }
  if (body?.kind === 'json') spec.body = body.value
  // A Blob goes out raw, with its own type as the content type or with none.
  if (body?.kind === 'bytes')
    spec.body = new Blob([...ahead, body.bytes as Uint8Array<ArrayBuffer>], { type: body.type })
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
