/*
 * Joins the shared quote calls, bound to the accounting path, with two calls of its own, and keeps
 * the public quote calls apart under their own member.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { publicQuoteCalls, quoteCalls } from '../quotes'
import { verbs } from '../verbs'

export function quotesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    ...quoteCalls(transport, '/accounting/quotes'),
    currencies: () => get('/accounting/quotes/currencies'),
    convertToInvoice: (id: Id, body: object = {}) => post(path`/accounting/quotes/${id}/convert`, body),
    public: publicQuoteCalls(transport, '/public/quotes'),
  }
}
