/*
 * Serves both sides of the booking page: the public calls a visitor makes and the settings behind
 * them. The public group uses /book paths and marks its requests anonymous, while the other groups
 * use /booking paths without that mark.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bookingPageEndpoints(transport: Transport) {
  const { get, post, put, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    shares: {
      list: () => get('/booking/shares'),
      ...collection('/booking/shares', ['create', 'remove']),
    },
    public: {
      // The undefined holds the query's place; without it the options would be taken for the
      // query.
      page: () => get('/book/page', undefined, { anonymous: true }),
      slots: (serviceId: Id, query: Query = {}) =>
        get(path`/book/services/${serviceId}/slots`, query, { anonymous: true }),
      book: (body: object) => post('/book/appointments', body, { anonymous: true }),
    },
    /** The booking page's settings. */
    page: {
      get: () => get('/booking/page'),
      update: (changes: object) => patch('/booking/page', changes),
      // Changes the flag for one service, apart from the page's own settings.
      setServicePublic: (serviceId: Id, isPublic: boolean) =>
        put(path`/booking/page/services/${serviceId}`, { isPublic }),
    },
    settings: {
      get: () => get('/booking/settings'),
      update: (changes: object) => patch('/booking/settings', changes),
    },
  }
}
