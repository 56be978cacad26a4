/*
 * Covers items with their units, prices and pictures, and the warehouses and stock moves around
 * them. Lists take a request object that toQuery turns into a query, while price changes are POSTs
 * below the item's id.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bizsuiteStockEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  const { collection, pictures } = shapes(transport)
  return {
    items: {
      ...collection('/bizsuite/items', ['list', 'create']),
      // Lives under the purchase order path although it is grouped with the items.
      forPurchase: (request: object = {}) => get('/bizsuite/purchase-orders/items', toQuery(request)),
      units: (id: Id) => get(path`/bizsuite/items/${id}/units`),
      // Wraps the price, so the server receives { sellingPrice: {...} }, unlike setSellingPriceIn,
      // which sends its body unwrapped.
      setSellingPrice: (id: Id, sellingPrice: object) =>
        post(path`/bizsuite/items/${id}/selling-price`, { sellingPrice }),
      setStandardCost: (id: Id, standardCost: object) =>
        post(path`/bizsuite/items/${id}/standard-cost`, { standardCost }),
      prices: (id: Id) => get(path`/bizsuite/items/${id}/prices`),
      // The code is part of the path, so it selects which price is set and need not be in the
      // body.
      setSellingPriceIn: (itemId: Id, code: string, body: object) =>
        post(path`/bizsuite/items/${itemId}/selling-prices/${code}`, body),
      setStandardCostIn: (itemId: Id, code: string, body: object) =>
        post(path`/bizsuite/items/${itemId}/standard-costs/${code}`, body),
    },

    units: (request: object = {}) => get('/bizsuite/units', toQuery(request)),
    categories: () => get('/bizsuite/categories'),

    pictures: {
      ...pictures('/bizsuite/items', '/bizsuite/pictures'),
      // The picture's own id is enough; the item's id is not part of this path.
      remove: (pictureId: Id) => del(path`/bizsuite/pictures/${pictureId}`),
    },
    warehouses: collection('/bizsuite/warehouses', ['list', 'create']),
    stockMoves: {
      list: (request: object = {}) => get('/bizsuite/stock-moves', toQuery(request)),
    },
  }
}
