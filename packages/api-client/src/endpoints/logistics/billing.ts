/*
 * Groups the logistics calls that deal with money: customers, rates, invoices and settlements. The
 * plain list, read and create calls come from collection, while steps such as issuing or voiding
 * are posts to a sub-path of one record. Filters pass through toQuery before they are used as a
 * query.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function logisticsBillingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    customers: {
      list: (request: object = {}) => get('/logistics/customers', toQuery(request)),
    },
    rates: {
      ...collection('/logistics/rates', ['list', 'create']),
      retire: (id: Id) => post(path`/logistics/rates/${id}/retire`),
    },
    invoices: {
      ...collection('/logistics/invoices', ['list', 'get', 'create']),
      pdf: (id: Id, language?: string) =>
        get<Blob>(path`/logistics/invoices/${id}/pdf`, { language }, { binary: true }),
      issue: (id: Id) => post(path`/logistics/invoices/${id}/issue`),
      // The type requires a reason, which travels in the body, so a caller can't leave it out,
      // though an empty string is accepted here.
      void: (id: Id, reason: string) => post(path`/logistics/invoices/${id}/void`, { reason }),
      recordPayment: (id: Id, body: object) => post(path`/logistics/invoices/${id}/payments`, body),
    },
    /** Drivers' settlements. */
    settlements: {
      ...collection('/logistics/settlements', ['list', 'get', 'create']),
      preview: (request: object) => get('/logistics/settlements/preview', toQuery(request)),
      toPayroll: (id: Id) => post(path`/logistics/settlements/${id}/payroll`),
      rules: () => get('/logistics/settlement-rules'),
      saveRule: (body: object) => post('/logistics/settlement-rules', body),
    },
  }
}
