/*
 * Builds the calls for clients, travellers and suppliers, mostly through `collection` with the
 * names each of them offers. Only clients have handwritten calls here, for contacts and for the
 * link to a party.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function travelPartiesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, picture } = shapes(transport)
  return {
    clients: {
      ...collection('/travel/clients', ['list', 'get', 'create', 'update']),
      // Contacts have a path of their own without a client id; `fromContact` posts to that same
      // path.
      contacts: (request: object = {}) => get('/travel/client-contacts', toQuery(request)),
      fromContact: (body: object) => post('/travel/client-contacts', body),
      link: (id: Id, partyId: Id) => post(path`/travel/clients/${id}/party`, { partyId }),
      picture: picture('/travel/clients'),
    },
    travellers: collection('/travel/travellers', ['list', 'get', 'create', 'update', 'remove']),
    suppliers: collection('/travel/suppliers', ['list', 'create']),
  }
}
