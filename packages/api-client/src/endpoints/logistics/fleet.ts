/*
 * Covers the fleet, the drivers and fuel. The basic calls come from collection, and a change to an
 * existing record is a post to a named sub-path, such as details or compliance, instead of a patch
 * of the record itself.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function logisticsFleetEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    fleet: {
      ...collection('/logistics/fleet', ['list', 'get', 'create']),
      maintenance: () => get('/logistics/fleet/maintenance'),
      updateDetails: (id: Id, changes: object) => post(path`/logistics/fleet/${id}/details`, changes),
      // The body defaults to {}, so a call with just an id still posts an object and not
      // undefined.
      takeOutOfService: (id: Id, body: object = {}) => post(path`/logistics/fleet/${id}/out-of-service`, body),
      returnToService: (id: Id, body: object = {}) => post(path`/logistics/fleet/${id}/return-to-service`, body),
      recordCompliance: (id: Id, body: object) => post(path`/logistics/fleet/${id}/compliance`, body),
    },
    drivers: {
      ...collection('/logistics/drivers', ['list', 'get', 'create']),
      candidates: (request: object = {}) => get('/logistics/drivers/candidates', toQuery(request)),
      linkEmployee: (id: Id, body: object) => post(path`/logistics/drivers/${id}/employee`, body),
      recordCompliance: (id: Id, body: object) => post(path`/logistics/drivers/${id}/compliance`, body),
    },
    fuel: collection('/logistics/fuel', ['list', 'create']),
    driverUser: {
      // Wraps the bare user id as { userId }; linkEmployee, by contrast, expects the caller to
      // build the body.
      link: (driverId: Id, userId: Id) => post(path`/logistics/drivers/${driverId}/user`, { userId }),
    },
  }
}
