/*
 * Builds the client calls for guest records, customers, CRM activities, marketing campaigns and
 * feedback from a single transport. The transport is bound once into get, post and patch, and the
 * returned functions close over them, so no other state is shared between calls. A handwritten
 * function sends nothing until it is called, then returns whatever its verb returns. Ids are
 * placed in the URL through the path tag, and list filters pass through toQuery first.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import type { ListRequest } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelGuestsEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection, picture } = shapes(transport)
  return {
    guests: {
      ...collection('/hotel/guests', ['get', 'create', 'update']),
      search: (query: string) => get('/hotel/guests/search', { query }),
      // The empty default lets a caller fetch contacts without any filter.
      contacts: (request: object = {}) => get('/hotel/guest-contacts', toQuery(request)),
      // Uses the same URL that contacts reads, so only the HTTP verb separates creating from
      // listing.
      fromContact: (body: object) => post('/hotel/guest-contacts', body),
      // Carries its own limit of 30 seconds (30_000 ms), while the other calls written out here
      // pass no timeout.
      uploadIdScan: (id: Id, body: object) => post(path`/hotel/guests/${id}/id-scan`, body, { timeoutMs: 30_000 }),
      setIdDocument: (id: Id, body: object) => post(path`/hotel/guests/${id}/id-document`, body),
    },
    customers: {
      ...collection('/hotel/customers', ['list', 'get', 'create', 'update']),
      link: (id: Id, partyId: Id) => post(path`/hotel/customers/${id}/party`, { partyId }),
      picture: picture('/hotel/customers'),
    },
    crm: {
      activities: (customerId: Id, request: object = {}) =>
        get(path`/hotel/crm/customers/${customerId}/activities`, toQuery(request)),
      logActivity: (body: object) => post('/hotel/crm/activities', body),
    },
    marketing: {
      campaigns: (request: object = {}) => get('/hotel/marketing/campaigns', toQuery(request)),
      createCampaign: (body: object) => post('/hotel/marketing/campaigns', body),
      updateCampaign: (campaignId: Id, changes: object) =>
        patch(path`/hotel/marketing/campaigns/${campaignId}`, changes),
    },
    feedback: {
      list: (request: object = {}) => get('/hotel/feedback', toQuery(request)),
      respond: (id: Id, response: string) => post(path`/hotel/feedback/${id}/respond`, { response }),
    },
    guestFeedback: {
      // The three named filters are taken out first, so toQuery sees only the remaining fields.
      // They are added back after the spread and therefore win over a key of the same name. A call
      // with just rating 4 hands an empty object to toQuery and sends rating 4, with reservationId
      // and status undefined.
      list: ({
        reservationId,
        status,
        rating,
        ...request
      }: ListRequest<{ reservationId?: Id; status?: string; rating?: number }> = {}) =>
        get('/hotel/feedback', { ...toQuery(request), reservationId, status, rating }),
      record: (body: object) => post('/hotel/feedback', body),
      // Reaches the same URL with the same body shape as feedback.respond, so a change to one
      // route concerns both.
      answer: (feedbackId: Id, response: string) => post(path`/hotel/feedback/${feedbackId}/respond`, { response }),
    },
  }
}
