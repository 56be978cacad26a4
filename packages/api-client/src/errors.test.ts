import { expect, it } from 'vitest'
import { endedDetailFrom, networkError, reachabilityOf, VeltoApiError, VeltoNonApiResponseError } from './errors'

it.each([
  [
    { message: 'auth.signInHours.outside', fieldErrors: { sessionReason: ['idle'] } },
    { refusalKey: 'auth.signInHours.outside' },
  ],
  [{ fieldErrors: { sessionReason: ['idle'], sessionEndedAt: [7] } }, { reason: 'idle' }],
  [{ fieldErrors: { sessionReason: ['idle'], sessionEndedAt: ['now'] } }, { reason: 'idle', endedAt: 'now' }],
  [{ fieldErrors: { sessionReason: 'idle' } }, undefined],
  [null, undefined],
])('endedDetailFrom %j', (body, detail) => {
  expect(endedDetailFrom(body)).toEqual(detail)
})

it('reachabilityOf tells a missing answer from a bad one', () => {
  const api = (status: number) => new VeltoApiError({ code: 'x', status, message: '' })
  const errors = [
    new Error('x'),
    networkError(),
    api(0),
    api(401),
    new VeltoNonApiResponseError('GET', 502, null),
    api(404),
  ]
  expect(errors.map(reachabilityOf)).toEqual([
    'unreachable',
    'unreachable',
    'unreachable',
    'signedOut',
    'serverError',
    'refused',
  ])
})
