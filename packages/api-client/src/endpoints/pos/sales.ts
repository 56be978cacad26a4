/*
 * Builds the calls for sales, returns, tender currencies and tips at the till. Printable papers
 * share `rollWidthQuery`, which turns an optional roll width into a query.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'
import { rollWidthQuery } from './roll-width'

export function posSalesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    sales: {
      ...collection('/pos/sales', ['list', 'get', 'create']),
      // A width of 80 becomes `{ rollWidth: '80' }`; 0 or no width gives no query at all.
      document: (id: Id, rollWidth?: number) => get(path`/pos/sales/${id}/document`, rollWidthQuery(rollWidth)),
      email: (id: Id, to: string) => post(path`/pos/sales/${id}/email`, { to }),
      quote: (body: object) => post('/pos/sales/quote', body),
      park: (body: object) => post('/pos/sales/park', body),
      parked: (registerId?: Id) => get('/pos/sales/parked', { registerId }),
      void: (id: Id, reason: string) => post(path`/pos/sales/${id}/void`, { reason }),
      // Sends the whole batch in one request, wrapped as `{ sales }`, so the caller handles a
      // single outcome for it.
      syncOfflineBatch: (sales: object[]) => post('/pos/sales/sync-offline', { sales }),
    },
    returns: {
      ...collection('/pos/returns', ['list', 'get', 'create']),
      document: (id: Id, rollWidth?: number) => get(path`/pos/returns/${id}/document`, rollWidthQuery(rollWidth)),
      // The second argument of `post` is the body, so the width has to go in through the `query`
      // option instead.
      print: (id: Id, rollWidth?: number) =>
        post(path`/pos/returns/${id}/print`, undefined, { query: rollWidthQuery(rollWidth) }),
      findSale: (query: string) => get('/pos/returns/find-sale', { query }),
    },
    tenderCurrencies: {
      list: () => get('/pos/tender-currencies'),
    },
    tips: {
      create: (body: object) => post('/pos/tips', body),
    },
  }
}
