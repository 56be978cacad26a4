/*
 * Binds a transport to the calls for accounting items, their units and their pictures. Shared
 * helpers supply the list, create and general picture calls, and the rest are written out here.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function accountingItemsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, pictures } = shapes(transport)
  return {
    items: {
      ...collection('/accounting/items', ['list', 'create']),
      units: (request: object = {}) => get('/accounting/units', toQuery(request)),
      itemUnits: (id: Id) => get(path`/accounting/items/${id}/units`),
      pictures: {
        ...pictures('/accounting/items', '/accounting/pictures'),
        // Addresses the picture by its own id, without the item's, and removes it with a POST to a
        // remove path.
        remove: (pictureId: Id) => post(path`/accounting/pictures/${pictureId}/remove`),
      },
    },
  }
}
