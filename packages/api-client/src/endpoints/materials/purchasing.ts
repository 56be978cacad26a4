/*
 * Builds the purchase order calls, nested under purchasing, and the requisition calls, which lie
 * flat beside them. The order calls mix those of two shared helpers, bound to the purchase order
 * route, with routes written out here. Status changes are POSTs to a route that ends in the
 * action's name, and only a requisition's rejection carries a body.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function materialsPurchasingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { printouts, purchaseOrders } = shapes(transport)
  return {
    purchasing: {
      ...purchaseOrders('/materials/purchase-orders'),
      // Standing after the purchaseOrders spread, issue and close replace helper calls of the same
      // name, while the printouts spread below could in turn replace them.
      issue: (id: Id) => post(path`/materials/purchase-orders/${id}/issue`),
      close: (id: Id) => post(path`/materials/purchase-orders/${id}/close`),
      ...printouts('/materials/purchase-orders', ['document', 'pdf', 'email']),
      currencies: () => get('/materials/purchase-orders/currencies'),
      suppliers: (request: object = {}) => get('/materials/purchase-orders/suppliers', toQuery(request)),
      // The request has no default here, unlike the supplier list above, so a caller must say
      // which price is wanted.
      supplierPrice: (request: object) => get('/materials/purchase-orders/supplier-price', toQuery(request)),
      receiving: {
        // These lookups go to routes under receipts, not purchase-orders, though they sit within
        // purchasing.
        purchaseOrders: (request: object = {}) => get('/materials/receipts/purchase-orders', toQuery(request)),
        suppliers: (request: object = {}) => get('/materials/receipts/suppliers', toQuery(request)),
        currencies: () => get('/materials/receipts/currencies'),
      },
    },

    requisitions: (request: object = {}) => get('/materials/requisitions', toQuery(request)),
    createRequisition: (body: object) => post('/materials/requisitions', body),
    submitRequisition: (id: Id) => post(path`/materials/requisitions/${id}/submit`),
    approveRequisition: (id: Id) => post(path`/materials/requisitions/${id}/approve`),
    rejectRequisition: (id: Id, body: object) => post(path`/materials/requisitions/${id}/reject`, body),
    closeRequisition: (id: Id) => post(path`/materials/requisitions/${id}/close`),
    cancelRequisition: (id: Id) => post(path`/materials/requisitions/${id}/cancel`),
  }
}
