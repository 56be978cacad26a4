/*
 * Builds the calls for warehouses and for point-of-sale locations, with filters sent as a query
 * and changes as a body.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function materialsWarehousesEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    warehouses: (request: object = {}) => get('/materials/warehouses', toQuery(request)),
    createWarehouse: (body: object) => post('/materials/warehouses', body),
    updateWarehouse: (id: Id, changes: object) => patch(path`/materials/warehouses/${id}`, changes),
    deleteWarehouse: (id: Id) => del(path`/materials/warehouses/${id}`),

    posLocations: () => get('/materials/pos-locations'),
    setPosLocation: (body: object) => post('/materials/pos-locations', body),
    // Takes the id of the location entry, while setting one sends a body to the collection route
    // without an id.
    clearPosLocation: (id: Id) => del(path`/materials/pos-locations/${id}`),
  }
}
