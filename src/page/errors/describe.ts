import { isAnswerLost, isWordless, VeltoApiError } from '@velto/api-client/errors'
import { type I18nContext, knownText } from '../i18n'

type Translate = I18nContext['t']
type Has = (key: string) => boolean
type FieldErrors = Record<string, string[]> | undefined
type Params = Record<string, string>

export interface ApiErrorDescription {
  message: string
  /** The first failing field of the form that asked. */
  field?: string
  isConflict: boolean
  params: Params
}

export interface ErrorDescription extends ApiErrorDescription {
  /** The server's message when it is a message key, else empty. */
  key: string
  remedy: 'roomClash' | 'attendeeClash' | 'none'
}

/** The order in which a meetings screen points at a failing field. */
const ERROR_FIELD_ORDER = [
  'attendees',
  'roomId',
  'startsAt',
  'endsAt',
  'durationMinutes',
  'timeZone',
  'subject',
  'joinUrl',
  'recurrence',
  'body',
  'parentMessageId',
  'response',
  'title',
  'name',
  'kind',
  'items',
  'userId',
  'status',
]

/** Fields that a refusal names and that have a label, each with that label's key. */
const REFUSAL_FIELD_KEYS = new Map(
  [
    'acceptedName',
    'basis',
    'currency',
    'customerName',
    'dispatchedOn',
    'dueOn',
    'endsOn',
    'expectedOn',
    'idempotencyKey',
    'issuedOn',
    'items',
    'lines',
    'lots',
    'orderedOn',
    'quantity',
    'receiptId',
    'receivedBy',
    'receivedOn',
    'receivedQuantity',
    'signature',
    'startsOn',
    'unitPrice',
    'vendorId',
    'vendorName',
  ].map(name => [name, `refusal.field.${name}`]),
)

function remedyFor(key: string): ErrorDescription['remedy'] {
  if (key === 'meetings.error.roomTaken') return 'roomClash'
  return key === 'meetings.error.attendeeBusy' ? 'attendeeClash' : 'none'
}

export const isRateLimited = (error: unknown): boolean => error instanceof VeltoApiError && error.status === 429

/** Words joined by dots. "Required." is a sentence. */
export const isMessageKey = (text: string): boolean => /^[^\s.]+(\.[^\s.]+)+$/.test(text)

export function firstFieldErrors(fieldErrors: FieldErrors): Params {
  const first = Object.entries(fieldErrors ?? {}).map(([field, messages]) => [field, messages?.[0]] as const)
  return Object.fromEntries(first.filter((entry): entry is [string, string] => typeof entry[1] === 'string'))
}

/** The message key that the server answered with, in its message or in a field's. */
function messageKeyOf(error: VeltoApiError, has: Has): string | null {
  const candidates = [error.message, ...Object.values(firstFieldErrors(error.fieldErrors))]
  return candidates.find(has) ?? null
}

/** What the fields' messages say in words. A key among them is one that this version lacks. */
const plainFieldErrors = (error: VeltoApiError): string =>
  Object.values(error.fieldErrors ?? {})
    .flat()
    .map(message => message.trim())
    .filter(message => message && !isMessageKey(message))
    .join(' ')

/** The server's message in words, if it has one. */
function wordsOf(error: VeltoApiError, t: Translate): string {
  if (isAnswerLost(error)) return t('errors.networkError')
  return isMessageKey(error.message) || isWordless(error) ? '' : error.message
}

/** One line for a failed request. The server's own English sentence is never shown. */
export function apiErrorMessage(error: unknown, t: Translate, has: Has): string {
  if (!(error instanceof VeltoApiError)) return t('states.errorDescription')
  const params = firstFieldErrors(error.fieldErrors)
  const key = messageKeyOf(error, has)
  if (key) {
    const label = REFUSAL_FIELD_KEYS.get(params.field ?? '')
    return t(key, label && has(label) ? { ...params, field: t(label) } : params)
  }
  return plainFieldErrors(error) || t('states.errorDescription')
}

/** What a form or a toast shows for a failed request. */
export function describeApiError(
  error: unknown,
  t: Translate,
  options: { fields?: string[]; fallbackKey?: string; has?: Has } = {},
): ApiErrorDescription {
  const isKnown: Has = key => isMessageKey(key) && knownText(key, t) !== ''
  const { fields = [], fallbackKey = 'common.error.generic', has = isKnown } = options
  if (!(error instanceof VeltoApiError)) {
    return { message: t(fallbackKey, { traceId: '' }), isConflict: false, params: {} }
  }
  const params = firstFieldErrors(error.fieldErrors)
  const message = messageKeyOf(error, has)
    ? apiErrorMessage(error, t, has)
    : wordsOf(error, t) || t(fallbackKey, { traceId: error.traceId ?? '' })
  return { message, ...firstErrorField(params, fields), isConflict: error.status === 409, params }
}

/** What a meetings screen shows for a failed request, with the remedy for a room or attendee clash. */
export function describeMeetingsError(error: unknown, t: Translate, fallbackKey: string): ErrorDescription {
  if (!(error instanceof VeltoApiError)) {
    return { message: t(fallbackKey), key: '', remedy: 'none', isConflict: false, params: {} }
  }
  const params = firstFieldErrors(error.fieldErrors)
  const key = isMessageKey(error.message) ? error.message : ''
  return {
    message: (key && knownText(key, t, params)) || wordsOf(error, t) || t(fallbackKey),
    key,
    ...firstErrorField(params),
    remedy: remedyFor(key),
    isConflict: error.status === 409,
    params,
  }
}

function firstErrorField(params: Params, order = ERROR_FIELD_ORDER): { field?: string } {
  const field = order.find(name => Object.hasOwn(params, name))
  return field === undefined ? {} : { field }
}
