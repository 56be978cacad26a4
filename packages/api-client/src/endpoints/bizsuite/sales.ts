/*
 * Builds the sales side of bizsuite, from quotations and orders to deliveries, subscriptions and
 * bulk invoices. Shared shapes supply the common record calls, and the groups add their own
 * actions as POSTs below a record's id. Bulk invoicing works in steps: toInvoice lists what is
 * open, prepare posts the chosen delivery ids, and the resulting drafts are then issued or
 * discarded by id.
 */
import type { Query, Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type FileBytes, fileNameHeader } from '../files'
import { type Id, path } from '../path'
import { membersWhere } from '../queries'
import { publicQuoteCalls, quoteCalls } from '../quotes'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bizsuiteSalesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    travelQuotations: (request: object = {}) => get('/bizsuite/travel-quotations', toQuery(request)),

    quotations: {
      ...quoteCalls(transport, '/bizsuite/quotations'),
      // The body is optional, but {} is still sent when the caller gives none.
      convert: (id: Id, body: object = {}) => post(path`/bizsuite/quotations/${id}/convert`, body),
      /** The page the customer opens from a sent quotation. */
      public: publicQuoteCalls(transport, '/public/quotations'),
    },
    salesOrders: {
      ...collection('/bizsuite/sales-orders', ['list', 'get', 'create', 'update']),
      confirm: (id: Id) => post(path`/bizsuite/sales-orders/${id}/confirm`),
      cancel: (id: Id, reason: string) => post(path`/bizsuite/sales-orders/${id}/cancel`, { reason }),
      duplicate: (id: Id) => post(path`/bizsuite/sales-orders/${id}/duplicate`),
      // Shares its path with deliveries below: POST creates, GET lists. The invoice and invoices
      // pair works the same way.
      deliver: (id: Id, body: object) => post(path`/bizsuite/sales-orders/${id}/deliveries`, body),
      deliveries: (id: Id) => get(path`/bizsuite/sales-orders/${id}/deliveries`),
      invoice: (id: Id, body: object) => post(path`/bizsuite/sales-orders/${id}/invoices`, body),
      invoices: (id: Id) => get(path`/bizsuite/sales-orders/${id}/invoices`),
      chain: (id: Id) => get(path`/bizsuite/sales-orders/${id}/chain`),
      ...printouts('/bizsuite/sales-orders', ['document', 'pdf']),
    },
    /** The company's recurring sales to its customers. */
    subscriptions: {
      ...collection('/bizsuite/subscriptions', ['list', 'get', 'create', 'update']),
      due: (on?: string) => get('/bizsuite/subscriptions/due', { on }),
      start: (id: Id) => post(path`/bizsuite/subscriptions/${id}/start`),
      pause: (id: Id) => post(path`/bizsuite/subscriptions/${id}/pause`),
      resume: (id: Id) => post(path`/bizsuite/subscriptions/${id}/resume`),
      end: (id: Id) => post(path`/bizsuite/subscriptions/${id}/end`),
      // The day goes in the body here, while due sends it in the query. Left out, it is undefined
      // in both.
      run: (id: Id, on?: string) => post(path`/bizsuite/subscriptions/${id}/run`, { on }),
      chain: (id: Id) => get(path`/bizsuite/subscriptions/${id}/chain`),
    },
    bulkInvoicing: {
      // Drops undefined and empty strings but keeps other falsy values: { a: '', b: 0, c: false }
      // becomes { b: 0, c: false }. A plain truthiness test would lose the 0 and the false.
      toInvoice: (filter: Query = {}) =>
        get(
          '/bizsuite/to-invoice',
          membersWhere(filter, value => value !== undefined && value !== ''),
        ),
      // Posts to the path that toInvoice reads, with the ids wrapped as { deliveryIds }.
      prepare: (deliveryIds: Id[]) => post('/bizsuite/to-invoice', { deliveryIds }),
      // The default applies when status is left out or undefined; an empty string is passed on as
      // it is.
      drafts: (status = 'draft') => get('/bizsuite/bulk-invoices', { status }),
      issue: (id: Id) => post(path`/bizsuite/bulk-invoices/${id}/issue`),
      discard: (id: Id) => post(path`/bizsuite/bulk-invoices/${id}/discard`),
    },
    deliveries: {
      ...collection('/bizsuite/deliveries', ['list', 'get']),
      dispatch: (id: Id) => post(path`/bizsuite/deliveries/${id}/dispatch`),
      // The signature file is the whole body, so its name has to go in a header. The call sets its
      // own limit of 60 seconds.
      uploadSignature: (id: Id, file: FileBytes, fileName: string) =>
        post(path`/bizsuite/deliveries/${id}/signature`, file, {
          headers: fileNameHeader(fileName),
          timeoutMs: 60_000,
        }),
      // Reads back from the path uploadSignature posts to, as a Blob.
      signature: (id: Id) => get<Blob>(path`/bizsuite/deliveries/${id}/signature`, undefined, { binary: true }),
      markDelivered: (id: Id, body: object) => post(path`/bizsuite/deliveries/${id}/delivered`, body),
      ...printouts('/bizsuite/deliveries', ['document', 'pdf']),
      email: (id: Id, body: object = {}) => post(path`/bizsuite/deliveries/${id}/email`, body),
    },
  }
}
