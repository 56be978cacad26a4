/*
 * Builds the calls that post point-of-sale sessions, hotel folios and travel postings, and those
 * for the posting map, ledger links and opening stock. Each of the three sources can list what is
 * pending and post one id; folios and travel postings can also be drained in one call.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function accountingPostingsEndpoints(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    posSessions: {
      pending: () => get('/accounting/pos-sessions/pending'),
      post: (id: Id) => post(path`/accounting/pos-sessions/${id}/post`),
    },
    hotelFolios: {
      pending: () => get('/accounting/hotel-folios/pending'),
      post: (id: Id) => post(path`/accounting/hotel-folios/${id}/post`),
      // Without a limit the body is an empty object. The == null test catches null and undefined
      // but lets 0 through, so drain(0) sends { limit: 0 }.
      drain: (limit?: number) => post('/accounting/hotel-folios/drain', limit == null ? {} : { limit }),
    },
    travelPostings: {
      pending: () => get('/accounting/travel-postings/pending'),
      post: (id: Id) => post(path`/accounting/travel-postings/${id}/post`),
      drain: (limit?: number) => post('/accounting/travel-postings/drain', limit == null ? {} : { limit }),
    },
    postingMap: {
      list: (request: object = {}) => get('/accounting/posting-map', toQuery(request)),
      put: (body: object) => put('/accounting/posting-map', body),
      // Names what to remove in the query; undefined fills the body's place.
      remove: (request: object) => del('/accounting/posting-map', undefined, { query: toQuery(request) }),
      links: () => get('/accounting/ledger-links'),
      setLink: (linkKey: Id, enabled: boolean) => post(path`/accounting/ledger-links/${linkKey}`, { enabled }),
      vocabulary: () => get('/accounting/posting-map/vocabulary'),
      stockOpening: () => get('/accounting/stock-opening'),
      postStockOpening: (body: object) => post('/accounting/stock-opening', body),
    },
  }
}
