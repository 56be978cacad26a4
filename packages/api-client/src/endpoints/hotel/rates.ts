/*
 * Declares the calls for rate plans, packages, restrictions and sell limits as collections, each
 * with the operations it is given. Sell limits leave out get, so a single limit can't be fetched
 * by id through this group.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelRatesEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    ratePlans: collection('/hotel/rate-plans', ['list', 'get', 'create', 'update', 'remove']),
    packages: collection('/hotel/rate-packages', ['list', 'get', 'create', 'update', 'remove']),
    restrictions: collection('/hotel/restrictions', ['list', 'get', 'create', 'update', 'remove']),
    sellLimits: collection('/hotel/sell-limits', ['list', 'create', 'update', 'remove']),
    restrictionOverrides: {
      // Overrides can be listed here but not changed.
      list: (request: object = {}) => get('/hotel/restriction-overrides', toQuery(request)),
    },
  }
}
