/*
 * Covers hotel stock and purchase orders, including the suppliers, warehouses, items, units and
 * pictures reached under the purchase order URLs. Stock levels change through a single adjust
 * route that takes a signed delta. The purchase order group combines ready-made functions from
 * shapes with handwritten ones.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelPurchasingEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { printouts, pictures, purchaseOrders } = shapes(transport)
  return {
    stock: {
      items: (request: object = {}) => get('/hotel/stock/items', toQuery(request)),
      createItem: (body: object) => post('/hotel/stock/items', body),
      updateItem: (itemId: Id, changes: object) => patch(path`/hotel/stock/items/${itemId}`, changes),
      // The delta is sent as given, so its sign decides the direction of the change.
      adjust: (itemId: Id, delta: number, reason: string) =>
        post(path`/hotel/stock/items/${itemId}/adjust`, { delta, reason }),
      // Posts to the adjust route with a delta that can't be positive: a quantity of 3 and one of
      // -3 both send -3. The extra fields are spread last, so a delta or reason among them
      // replaces the computed one.
      consume: (itemId: Id, quantity: number, reason: string, extra: object = {}) =>
        post(path`/hotel/stock/items/${itemId}/adjust`, { delta: -Math.abs(quantity), reason, ...extra }),
    },
    purchaseOrders: {
      ...purchaseOrders('/hotel/purchase-orders'),
      // Being listed after the purchaseOrders spread, this and the next function would override
      // spread functions of the same name, while the printouts spread that follows could in turn
      // override them.
      issue: (id: Id) => post(path`/hotel/purchase-orders/${id}/issue`),
      close: (id: Id) => post(path`/hotel/purchase-orders/${id}/close`),
      ...printouts('/hotel/purchase-orders', ['document', 'pdf', 'email']),
      currencies: () => get('/hotel/purchase-orders/currencies'),
      suppliers: (request: object = {}) => get('/hotel/purchase-orders/suppliers', toQuery(request)),
      createSupplier: (body: object) => post('/hotel/purchase-orders/suppliers', body),
      warehouses: () => get('/hotel/purchase-orders/warehouses'),
      items: (request: object = {}) => get('/hotel/purchase-orders/items', toQuery(request)),
      units: (request: object = {}) => get('/hotel/purchase-orders/units', toQuery(request)),
      itemUnits: (itemId: Id) => get(path`/hotel/purchase-orders/items/${itemId}/units`),
      pictures: {
        ...pictures('/hotel/purchase-orders/items', '/hotel/purchase-orders/pictures'),
        // Removal is a POST addressed by picture id alone; the item id is not needed.
        remove: (pictureId: Id) => post(path`/hotel/purchase-orders/pictures/${pictureId}/remove`),
      },
    },
  }
}
