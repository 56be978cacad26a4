/** A page request on its way to the company server, and its answer. */

/**
 * The bridge copies what crosses it, and both processes stand still meanwhile. So a file crosses in parts of this size;
 * a shorter one is its last.
 */
export const PART_BYTES = 2 ** 20

/** The largest file that goes to the company. */
export const MAX_UPLOAD_BYTES = 100 * 1024 * 1024

/**
 * Reads, read marks and a call's traffic. Nobody misses such a request once they have left: it gets neither a connection
 * of its own nor a wait before leaving.
 */
export const mayArriveTwice = (method: string, path: string): boolean =>
  method === 'GET' || /\/(?:poll|presented|read|signal|state)$/.test(path)

export type WireMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
export type WireQuery = Record<string, string | number | boolean | null | undefined>

export type WireBody =
  | { kind: 'json'; value: unknown }
  /** `at` is the place of these bytes in their file: so many came ahead, in parts. */
  | { kind: 'bytes'; bytes: Uint8Array; type: string; at?: number }

export interface WireRequest {
  id: string
  method: WireMethod
  path: string
  query?: WireQuery
  headers?: Record<string, string>
  body?: WireBody
  binary?: boolean
  timeoutMs?: number
}

export type RefusalReason =
  | 'shape'
  | 'id'
  | 'method'
  | 'path'
  | 'route'
  | 'query'
  | 'headers'
  | 'body'
  | 'binary'
  | 'timeout'
  | 'signedOut'

export type WireError =
  | {
      kind: 'api'
      code: string
      status: number
      message: string
      fieldErrors?: Record<string, string[]>
      traceId?: string
      action?: { labelKey: string; route: string; permission?: string }
    }
  | { kind: 'nonApi'; method: string; status: number; contentType: string | null }
  | { kind: 'refused'; reason: RefusalReason }

export type WireResponse =
  | { ok: true; kind: 'json'; value?: unknown }
  | { ok: true; kind: 'bytes'; bytes: Uint8Array; type: string }
  | { ok: false; error: WireError }
