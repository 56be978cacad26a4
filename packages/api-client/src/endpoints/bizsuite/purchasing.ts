/*
 * Joins shared call shapes for purchase orders and scans with a few actions of their own. In each
 * group a later member replaces an earlier one of the same name, so the order of the spreads
 * matters.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bizsuitePurchasingEndpoints(transport: Transport) {
  const { post } = verbs(transport)
  const { printouts, scans, purchaseOrders } = shapes(transport)
  return {
    purchaseOrders: {
      ...purchaseOrders('/bizsuite/purchase-orders'),
      send: (id: Id) => post(path`/bizsuite/purchase-orders/${id}/send`),
      duplicate: (id: Id) => post(path`/bizsuite/purchase-orders/${id}/duplicate`),
      ...printouts('/bizsuite/purchase-orders', ['document', 'pdf']),
    },
    /** Scanned papers filed against documents. */
    scans: {
      ...scans('/bizsuite/scans'),
      // Detaching posts to the withdraw action; it is not a DELETE.
      detach: (id: Id) => post(path`/bizsuite/scans/${id}/withdraw`),
    },
  }
}
