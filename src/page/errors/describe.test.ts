import { mapError, networkError, VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import { expect, test } from 'vitest'
import { apiErrorMessage, describeApiError, describeMeetingsError } from './describe'

const TEXTS: Record<string, string> = {
  'common.error.generic': 'Failed {traceId}',
  'errors.networkError': 'No connection',
  'states.errorDescription': 'Not loaded',
  'meetings.error.roomTaken': 'The room is taken',
  'refusal.missing': 'Fill in {field}',
  'refusal.field.dueOn': 'the due date',
}
const t = (key: string, params: Record<string, unknown> = {}) =>
  (TEXTS[key] ?? key).replace(/\{(\w+)\}/g, (_, name: string) => String(params[name]))
const has = (key: string) => key in TEXTS
const refusal = (message: string, fieldErrors?: Record<string, string[]>, status = 422) =>
  new VeltoApiError({ code: 'validation_failed', status, message, fieldErrors, traceId: 'a1' })

test('a clash names its field and the way out', () => {
  const key = 'meetings.error.roomTaken'
  expect(describeMeetingsError(refusal(key, { title: [], roomId: [key, 'x'] }, 409), t, 'x')).toEqual({
    message: 'The room is taken',
    key,
    field: 'roomId',
    remedy: 'roomClash',
    isConflict: true,
    params: { roomId: key },
  })
})

test.each([
  ['a sentence of the server', refusal('Not today, please.'), 'Not today, please.', 'Not loaded'],
  ['nothing at all', refusal(''), 'Failed a1', 'Not loaded'],
  ['a program error', new TypeError('x is undefined'), 'Failed ', 'Not loaded'],
  ['no answer', networkError(), 'No connection', 'Not loaded'],
  ['a gateway that gave up', new VeltoNonApiResponseError('POST', 504, null), 'No connection', 'Not loaded'],
  [
    "a proxy's page in place of an answer",
    new VeltoNonApiResponseError('PUT', 200, 'text/html'),
    'No connection',
    'Not loaded',
  ],
  ["a proxy's refusal", new VeltoNonApiResponseError('POST', 403, 'text/html'), 'Failed ', 'Not loaded'],
  ['a refusal without a word', new VeltoApiError(mapError(409, {}, false)), 'Failed ', 'Not loaded'],
  [
    'fields in words',
    refusal('No.', { a: ['Too long. ', 'Too red.'], b: ['Too late.'] }),
    'No.',
    'Too long. Too red. Too late.',
  ],
  ['a key in a field', refusal('No', { field: ['dueOn'], a: ['refusal.missing'] }), ...twice('Fill in the due date')],
  ['a field without a label', refusal('refusal.missing', { field: ['colour'] }), ...twice('Fill in colour')],
])('%s', (_case, error, inForm, inLine) => {
  expect(describeApiError(error, t, { has }).message).toBe(inForm)
  expect(apiErrorMessage(error, t, has)).toBe(inLine)
})

test('a refusal of which this version has no text is told in words, not as a key', () => {
  const error = refusal('meetings.error.newRule', { a: ['meetings.error.newer', 'Required.'] })
  expect([
    describeMeetingsError(error, t, 'states.errorDescription').message,
    describeApiError(error, t).message,
    apiErrorMessage(error, t, has),
  ]).toEqual(['Not loaded', 'Failed a1', 'Required.'])
})

function twice(text: string): [string, string] {
  return [text, text]
}
