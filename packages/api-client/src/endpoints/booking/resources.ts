/*
 * Builds the calls for bookable services, the resources they use, working hours and time off.
 * Plain record handling comes from collection, and the sets that belong to a record are written
 * with PUT to the path they are read from.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bookingResourcesEndpoints(transport: Transport) {
  const { get, put } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    services: {
      ...collection('/booking/services', ['list', 'get', 'create', 'update', 'remove']),
      resources: (id: Id) => get(path`/booking/services/${id}/resources`),
      // Sends ids and not resource objects, wrapped as { resourceIds }.
      setResources: (id: Id, resourceIds: Id[]) => put(path`/booking/services/${id}/resources`, { resourceIds }),
    },
    resources: {
      ...collection('/booking/resources', ['list', 'get', 'create', 'update', 'remove']),
      workingHours: (id: Id) => get(path`/booking/resources/${id}/working-hours`),
      setWorkingHours: (id: Id, items: object[]) => put(path`/booking/resources/${id}/working-hours`, { items }),
      // Shares its path with setWorkingHours but sends a flag in place of items, so a request
      // carries one or the other.
      useCompanyHours: (id: Id) => put(path`/booking/resources/${id}/working-hours`, { useCompanyHours: true }),
    },
    businessHours: {
      get: () => get('/booking/business-hours'),
      set: (items: object[]) => put('/booking/business-hours', { items }),
    },
    /** Resources' time off. */
    timeOff: {
      // The path sits beside /booking/resources/{id}, with time-off where an id would stand.
      list: (query: Query = {}) => get('/booking/resources/time-off', query),
      ...collection('/booking/resources/time-off', ['create', 'remove']),
    },
  }
}
