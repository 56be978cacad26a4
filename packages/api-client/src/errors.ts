import { isRecord } from './json'
import { BLOCKABLE_WRITE_METHODS } from './request'

/** A step that the server offers with a refusal. */
export interface RefusalAction {
  labelKey: string
  route: string
  permission?: string
}

export interface ApiErrorFields {
  code: string
  message: string
  /** 0 when there was no answer. */
  status: number
  fieldErrors?: Record<string, string[]>
  traceId?: string
  action?: RefusalAction
}

/** An error that the API reported, or a failure without any answer. */
export class VeltoApiError extends Error {
  override name = 'VeltoApiError'
  readonly code: string
  readonly status: number
  readonly fieldErrors?: Record<string, string[]>
  readonly traceId?: string
  declare readonly action?: RefusalAction

  constructor(fields: ApiErrorFields) {
    super(fields.message)
    this.code = fields.code
    this.status = fields.status
    this.fieldErrors = fields.fieldErrors
    this.traceId = fields.traceId
    if (fields.action) this.action = fields.action
  }
}

const METHOD_REFUSAL_STATUSES = new Set([403, 405, 501])

/** An answer that did not come from the API at all: the page of a proxy or a web host. */
export class VeltoNonApiResponseError extends VeltoApiError {
  override name = 'VeltoNonApiResponseError'
  /** The method that the caller asked for, also when it went out as a POST. */
  readonly method: string
  readonly contentType: string | null
  /** The web host refuses this write method: only a change of hosting helps, a retry never does. */
  readonly methodRejected: boolean

  constructor(method: string, status: number, contentType: string | null) {
    const methodRejected = BLOCKABLE_WRITE_METHODS.has(method) && METHOD_REFUSAL_STATUSES.has(status)
    super({ code: 'server_error', status, message: nonApiSentence(method, status, methodRejected) })
    this.method = method
    this.contentType = contentType
    this.methodRejected = methodRejected
  }
}

export function nonApiSentence(method: string, status: number, methodRejected: boolean): string {
  return methodRejected
    ? `This server refuses ${method} requests before they reach Velto Suite — it answered ${status} with a page of its own instead. Nothing was saved, and nothing on this screen can fix it: the hosting account has to allow ${method}.`
    : `The server answered this ${method} request with ${status}, but the reply did not come from Velto Suite. The request was rejected before the application saw it, so nothing was saved.`
}

export const networkError = (message = 'Network request failed') =>
  new VeltoApiError({ code: 'network_error', status: 0, message })

export const personChangedError = () =>
  networkError('This request was started before another sign-in in this tab, so it was not sent. Try again.')

export const renewalUnavailableError = () =>
  networkError('The server did not answer while renewing your sign-in. You are still signed in; try again in a moment.')

export const sessionEndedError = () =>
  new VeltoApiError({
    code: 'unauthorized',
    status: 401,
    message: 'Your session has ended. Please sign in again.',
  })

/** The company or a proxy has answered that it doesn't carry the request out. */
export const isRefusal = (error: unknown): boolean =>
  error instanceof VeltoApiError && error.status >= 400 && error.status < 500

/**
 * No answer came, or a gateway's page in its place, also one that reports success: nobody knows whether the request was
 * carried out.
 */
export const isAnswerLost = (error: unknown): boolean =>
  error instanceof VeltoNonApiResponseError
    ? !isRefusal(error) && !error.methodRejected
    : error instanceof VeltoApiError && error.code === 'network_error'

const statusSentence = (status: number) => `Request failed with status ${status}`

/** Whether the server has said nothing about the failure. The message is then this client's own, in English. */
export const isWordless = (error: VeltoApiError): boolean =>
  error instanceof VeltoNonApiResponseError ? !error.methodRejected : error.message === statusSentence(error.status)

/** The company itself says that the thing is not there, or not there for this person. */
export const isOutOfReach = (error: unknown): boolean =>
  error instanceof VeltoApiError &&
  !(error instanceof VeltoNonApiResponseError) &&
  (error.status === 403 || error.status === 404)

const STATUS_TO_CODE: Record<number, string> = {
  400: 'validation_failed',
  401: 'unauthorized',
  402: 'payment_required',
  403: 'forbidden',
  404: 'not_found',
  409: 'conflict',
  422: 'validation_failed',
  423: 'tenant_suspended',
  429: 'rate_limited',
}

/** Reads the API's error body. What the server sent is passed on as it is: older servers use other names. */
export function mapError(status: number, from: Record<string, unknown>, isReplay: boolean): ApiErrorFields {
  const action = refusalActionFrom(from.action)
  return {
    code: (from.code ?? STATUS_TO_CODE[status] ?? 'server_error') as string,
    message: (from.message ?? from.detail ?? from.title ?? statusSentence(status)) as string,
    status,
    fieldErrors: (from.fieldErrors ?? from.errors ?? undefined) as ApiErrorFields['fieldErrors'],
    traceId: (from.traceId ?? (isReplay ? 'replayed-after-refresh' : undefined)) as string | undefined,
    ...(action && { action }),
  }
}

export function refusalActionFrom(value: unknown): RefusalAction | undefined {
  if (!isRecord(value)) return undefined
  const { labelKey, route, permission } = value
  if (typeof labelKey !== 'string' || typeof route !== 'string') return undefined
  if (permission === undefined) return { labelKey, route }
  return typeof permission === 'string' ? { labelKey, route, permission } : undefined
}

const SIGN_IN_HOURS_KEY = 'auth.signInHours.outside'

/** Why the server ended a session. */
export type EndedDetail = { refusalKey: typeof SIGN_IN_HOURS_KEY } | { reason: string; endedAt?: string }

/** Reads an error body or a `VeltoApiError`: both carry the same members. */
export function endedDetailFrom(body: unknown): EndedDetail | undefined {
  const { message, fieldErrors } = (body ?? {}) as { message?: unknown; fieldErrors?: unknown }
  if (message === SIGN_IN_HOURS_KEY) return { refusalKey: SIGN_IN_HOURS_KEY }
  const first = (name: string) => {
    const entries = isRecord(fieldErrors) ? fieldErrors[name] : undefined
    return Array.isArray(entries) && typeof entries[0] === 'string' ? entries[0] : undefined
  }
  const reason = first('sessionReason')
  const endedAt = first('sessionEndedAt')
  if (reason === undefined) return undefined
  return endedAt === undefined ? { reason } : { reason, endedAt }
}

export function isSessionEnded(error: VeltoApiError): boolean {
  const marks: unknown = isRecord(error.fieldErrors) ? error.fieldErrors.session : undefined
  return error.status === 401 && Array.isArray(marks) && marks.includes('ended')
}

export type Reachability = 'unreachable' | 'signedOut' | 'serverError' | 'refused'

/** Classifies a failure by whether the server was reached and how it answered. */
export function reachabilityOf(error: unknown): Reachability {
  if (!(error instanceof VeltoApiError) || error.code === 'network_error' || error.status === 0) return 'unreachable'
  if (error.status === 401) return 'signedOut'
  return error.status >= 500 ? 'serverError' : 'refused'
}
