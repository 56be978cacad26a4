/*
 * Serves travel agents, their bookings and the commissions on them. Bookings and commissions share
 * the `/hotel/agent-bookings` route, and the commission list differs just in its two extra
 * filters.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import type { ListRequest } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelAgentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    travelAgents: collection('/hotel/travel-agents', ['list', 'get', 'create', 'update']),
    agentBookings: {
      list: (request: object = {}) => get('/hotel/agent-bookings', toQuery(request)),
    },
    commissions: {
      // The two filters are taken out before `toQuery` and added after it, so they reach the query
      // unchanged.
      list: ({
        agentId,
        commissionStatus,
        ...request
      }: ListRequest<{ agentId?: Id; commissionStatus?: string }> = {}) =>
        get('/hotel/agent-bookings', { ...toQuery(request), agentId, commissionStatus }),
      propose: (reservationId?: Id) => get('/hotel/agent-bookings/proposal', { reservationId }),
      strike: (body: object) => post('/hotel/agent-bookings', body),
      // Addressed by booking id, since a commission has no id of its own here.
      setStatus: (bookingId: Id, status: string) =>
        post(path`/hotel/agent-bookings/${bookingId}/commission-status`, { status }),
    },
  }
}
