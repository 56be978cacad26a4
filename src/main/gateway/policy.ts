import { MAX_HEADER } from '@velto/api-client/endpoints/files'
import { isRecord } from '@velto/api-client/json'
import {
  MAX_UPLOAD_BYTES,
  type RefusalReason,
  type WireBody,
  type WireMethod,
  type WireQuery,
  type WireRequest,
} from '../../shared/wire'

/** What the page may ask of the company server. Every check assumes a compromised page. */

export type CheckResult<T> = { ok: true; value: T } | { ok: false; reason: RefusalReason }

const METHODS: readonly WireMethod[] = ['GET', 'POST', 'PUT', 'PATCH', 'DELETE']
const ALL = METHODS
const MAX_PATH = 512
const MAX_QUERY_KEYS = 40
const MAX_QUERY_VALUE = 2000
const ALLOWED_HEADERS = ['X-File-Name']
const MAX_JSON_CHARS = 2_000_000
const MIN_TIMEOUT = 1000
const MAX_TIMEOUT = 300_000
const MAX_DEPTH = 32
const MAX_SCRUB_DEPTH = 64
const SECRET_KEYS = new Set(['accessToken', 'refreshToken', 'pcToken', 'challengeToken', 'portalToken'])

type Route = { methods: readonly WireMethod[] } & ({ exact: string } | { under: string } | { pattern: RegExp })

const ROUTES: readonly Route[] = [
  { methods: ['GET', 'PATCH'], exact: '/auth/me' },
  { methods: ALL, under: '/meetings' },
  { methods: ALL, under: '/ai/notes' },
  { methods: ['POST'], pattern: /^\/ai\/assist\/[a-z]+(?:\.[A-Za-z]+)?$/ },
  { methods: ['GET'], exact: '/tenants/current/people' },
  { methods: ['GET'], exact: '/notifications' },
  { methods: ['GET', 'POST'], exact: '/follow/follow-ups' },
  { methods: ['GET'], exact: '/cloud-connections/microsoft' },
  { methods: ['GET'], exact: '/cloud-connections/google' },
  { methods: ['POST'], exact: '/microsoft365/teams-meeting' },
  { methods: ['POST'], exact: '/google/meet-link' },
]

const PATH = /^(?:\/[A-Za-z0-9._~!$&'()*+,;=:@%-]+)+$/
const ENCODED_SEPARATOR = /%(?:2f|5c|2e)/i
const ID = /^[A-Za-z0-9-]{1,64}$/
const QUERY_NAME = /^[A-Za-z0-9_.[\]-]{1,64}$/
// oxlint-disable-next-line no-control-regex -- these are the characters to refuse
const CONTROL = /[\u0000-\u001f\u007f]/
const HEADER_VALUE = new RegExp(`^[ -~]{0,${MAX_HEADER}}$`)
const MEDIA_TYPE = /^[A-Za-z0-9!#$&^_.+-]{1,63}\/[A-Za-z0-9!#$&^_.+-]{1,63}(?:;[ A-Za-z0-9=._;-]{0,100})?$/

const refused = (reason: RefusalReason) => ({ ok: false, reason }) as const
const accepted = <T>(value: T) => ({ ok: true, value }) as const

/** The first check that fails gives the reason; an accepted request holds the known members only. */
export function checkWireRequest(raw: unknown): CheckResult<WireRequest> {
  if (!isPlainRecord(raw)) return refused('shape')
  const { id, path, binary, timeoutMs } = raw
  if (typeof id !== 'string' || !ID.test(id)) return refused('id')
  const method = METHODS.find(known => known === raw.method)
  if (!method) return refused('method')
  if (!isPlainPath(path)) return refused('path')
  if (!isAllowedRoute(method, path)) return refused('route')
  const query = checkQuery(raw.query)
  if (!query.ok) return query
  const headers = checkHeaders(raw.headers)
  if (!headers.ok) return headers
  const body = checkBody(raw.body, method)
  if (!body.ok) return body
  if (binary !== undefined && typeof binary !== 'boolean') return refused('binary')
  if (timeoutMs !== undefined && !isFiniteNumber(timeoutMs)) return refused('timeout')
  return accepted({
    id,
    method,
    path,
    ...(query.value && { query: query.value }),
    ...(headers.value && { headers: headers.value }),
    ...(body.value && { body: body.value }),
    ...(binary && { binary }),
    ...(timeoutMs !== undefined && {
      timeoutMs: Math.min(MAX_TIMEOUT, Math.max(MIN_TIMEOUT, Math.round(timeoutMs))),
    }),
  })
}

/** A path that passes holds no query, fragment, backslash, empty segment or encoded separator. */
function isPlainPath(value: unknown): value is string {
  return (
    typeof value === 'string' &&
    value.length <= MAX_PATH &&
    PATH.test(value) &&
    !ENCODED_SEPARATOR.test(value) &&
    !value.split('/').some(segment => segment === '.' || segment === '..')
  )
}

function isAllowedRoute(method: WireMethod, path: string): boolean {
  return ROUTES.some(route => {
    if (!route.methods.includes(method)) return false
    if ('exact' in route) return path === route.exact
    if ('under' in route) return path === route.under || path.startsWith(`${route.under}/`)
    return route.pattern.test(path)
  })
}

function checkQuery(raw: unknown): CheckResult<WireQuery | undefined> {
  if (raw === undefined) return accepted(undefined)
  if (!isPlainRecord(raw)) return refused('query')
  const members = Object.entries(raw)
  const fits =
    members.length <= MAX_QUERY_KEYS && members.every(([name, value]) => QUERY_NAME.test(name) && isQueryValue(value))
  return fits ? accepted(Object.fromEntries(members) as WireQuery) : refused('query')
}

function isQueryValue(value: unknown): value is WireQuery[string] {
  if (value == null || typeof value === 'boolean' || isFiniteNumber(value)) return true
  return typeof value === 'string' && value.length <= MAX_QUERY_VALUE && !CONTROL.test(value)
}

function checkHeaders(raw: unknown): CheckResult<Record<string, string> | undefined> {
  if (raw === undefined) return accepted(undefined)
  if (!isPlainRecord(raw)) return refused('headers')
  const headers: Record<string, string> = {}
  for (const [given, value] of Object.entries(raw)) {
    const name = ALLOWED_HEADERS.find(allowed => allowed.toLowerCase() === given.toLowerCase())
    if (!name || typeof value !== 'string' || !HEADER_VALUE.test(value)) return refused('headers')
    headers[name] = value
  }
  return accepted(headers)
}

function checkBody(raw: unknown, method: WireMethod): CheckResult<WireBody | undefined> {
  if (raw === undefined) return accepted(undefined)
  if (method === 'GET' || !isPlainRecord(raw)) return refused('body')
  const { kind, value, bytes, type, at = 0 } = raw
  if (kind === 'json') {
    const fits = isPlainData(value, 0, { chars: MAX_JSON_CHARS }) && JSON.stringify(value).length <= MAX_JSON_CHARS
    return fits ? accepted({ kind, value }) : refused('body')
  }
  if (kind === 'bytes' && bytes instanceof Uint8Array && bytes.byteLength <= MAX_UPLOAD_BYTES && isFiniteNumber(at)) {
    if (type === '' || (typeof type === 'string' && MEDIA_TYPE.test(type))) return accepted({ kind, bytes, type, at })
  }
  return refused('body')
}

/**
 * Whether the value survives JSON unchanged. `room` caps its serialised length: an array that is referenced many
 * times is small over IPC but can grow exponentially when it is stringified.
 */
function isPlainData(value: unknown, depth = 0, room = { chars: Infinity }): boolean {
  room.chars -= typeof value === 'string' ? value.length : 1
  if (depth > MAX_DEPTH || room.chars < 0) return false
  if (value === null || typeof value === 'string' || typeof value === 'boolean') return true
  if (typeof value === 'number') return Number.isFinite(value)
  if (Array.isArray(value)) {
    for (const element of value) if (!isPlainData(element, depth + 1, room)) return false
    return true
  }
  if (!isPlainRecord(value)) return false
  for (const name of Object.keys(value)) {
    room.chars -= name.length
    const member = value[name]
    if (member === undefined ? --room.chars < 0 : !isPlainData(member, depth + 1, room)) return false
  }
  return true
}

/** The page holds no tokens, so none may reach it inside an answer. */
export function scrubSecrets(value: unknown, depth = 0): unknown {
  if (depth > MAX_SCRUB_DEPTH) return null
  if (Array.isArray(value)) return value.map(element => scrubSecrets(element, depth + 1))
  if (!isRecord(value)) return value
  // Every answer passes here: a plain loop takes a fifth of the time of building the copy from entries.
  const copy: Record<string, unknown> = {}
  for (const name of Object.keys(value)) {
    if (!SECRET_KEYS.has(name)) copy[name] = scrubSecrets(value[name], depth + 1)
  }
  return copy
}

function isFiniteNumber(value: unknown): value is number {
  return typeof value === 'number' && Number.isFinite(value)
}

/** Excludes arrays, byte arrays, dates and other class instances. */
function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (!isRecord(value)) return false
  const prototype: unknown = Object.getPrototypeOf(value)
  return prototype === null || Object.getPrototypeOf(prototype) === null
}
