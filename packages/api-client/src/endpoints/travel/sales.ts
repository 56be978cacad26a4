import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function travelSalesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    commissions: {
      summary: () => get('/travel/commissions'),
      dockets: (request: object = {}) => get('/travel/commissions/dockets', toQuery(request)),
      rates: {
        list: (request: object = {}) => get('/travel/commissions/rates', toQuery(request)),
        declare: (body: object) => post('/travel/commissions/rates', body),
        close: (id: Id, body: object) => post(path`/travel/commissions/rates/${id}/close`, body),
      },
      payouts: {
        list: (request: object = {}) => get('/travel/commissions/payouts', toQuery(request)),
        record: (body: object) => post('/travel/commissions/payouts', body),
      },
    },
    leads: {
      summary: (request: object) => get('/travel/leads/summary', toQuery(request)),
      ...collection('/travel/leads', ['list', 'get', 'create', 'update']),
      events: (id: Id) => get(path`/travel/leads/${id}/events`),
      lose: (id: Id, body: object) => post(path`/travel/leads/${id}/lose`, body),
      reopen: (id: Id) => post(path`/travel/leads/${id}/reopen`, {}),
      convert: (id: Id, body: object = {}) => post(path`/travel/leads/${id}/convert`, body),
      forDocket: (docketId: Id) => get(path`/travel/dockets/${docketId}/source-lead`),
    },
    quotes: {
      list: (request: object = {}) => get('/travel/quotes', toQuery(request)),
    },
  }
}
