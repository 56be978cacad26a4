/*
 * Builds the calls for supplier records with their prices, and for requests for quotation with the
 * quotations under them. Creating and listing go through the parent's id, while later steps on a
 * price or quotation use that entry's own id. A caller therefore has to keep the ids that the
 * lists or answers give, since nothing is remembered here.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function materialsSourcingEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    suppliers: () => get('/materials/suppliers'),
    supplierRecords: (request: object = {}) => get('/materials/supplier-records', toQuery(request)),
    createSupplierRecord: (body: object) => post('/materials/supplier-records', body),
    updateSupplierRecord: (id: Id, changes: object) => patch(path`/materials/supplier-records/${id}`, changes),
    supplierPrices: (id: Id, request: object = {}) =>
      get(path`/materials/supplier-records/${id}/prices`, toQuery(request)),
    recordSupplierPrice: (id: Id, body: object) => post(path`/materials/supplier-records/${id}/prices`, body),
    // Takes the id of the price, not of the supplier record that the two calls above take.
    withdrawSupplierPrice: (priceId: Id) => del(path`/materials/supplier-prices/${priceId}`),

    rfqs: (request: object = {}) => get('/materials/rfqs', toQuery(request)),
    createRfq: (body: object) => post('/materials/rfqs', body),
    // An invitation is a POST to the request's quotations route; recording, declining and awarding
    // then go by a quotation id.
    inviteSupplierToRfq: (id: Id, body: object) => post(path`/materials/rfqs/${id}/quotations`, body),
    rfqComparison: (id: Id) => get(path`/materials/rfqs/${id}/comparison`),
    closeRfq: (id: Id) => post(path`/materials/rfqs/${id}/close`),
    cancelRfq: (id: Id) => post(path`/materials/rfqs/${id}/cancel`),
    recordQuotation: (quotationId: Id, changes: object) => patch(path`/materials/quotations/${quotationId}`, changes),
    declineQuotation: (quotationId: Id, body: object) => post(path`/materials/quotations/${quotationId}/decline`, body),
    // The body may be left out and is then sent as an empty object, whereas declining requires
    // one.
    awardQuotation: (quotationId: Id, body: object = {}) =>
      post(path`/materials/quotations/${quotationId}/award`, body),
  }
}
