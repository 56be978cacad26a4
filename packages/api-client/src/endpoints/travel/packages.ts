/*
 * Builds the calls for travel packages, their terms and inclusions, and the departures on which
 * they are sold. List, get and create come from `collection`; the other changes are POSTs to a
 * path that ends in the action or the part concerned. Departures are made under a package, one by
 * one or by generation, and are then priced, limited, closed, cancelled or sold by package id and
 * departure id together.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function travelPackagesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    packages: {
      ...collection('/travel/packages', ['list', 'get', 'create']),
      // Written out because it is a POST to /update, and so `update` is not among the names asked
      // of `collection`.
      update: (id: Id, changes: object) => post(path`/travel/packages/${id}/update`, changes),
      // The flag is sent as given, so the same call carries false as well as true;
      // `closeDeparture` works in the same way.
      retire: (id: Id, retired: boolean) => post(path`/travel/packages/${id}/retire`, { retired }),
      setTerms: (id: Id, body: object) => post(path`/travel/packages/${id}/terms`, body),
      addInclusion: (id: Id, body: object) => post(path`/travel/packages/${id}/inclusions`, body),
      removeInclusion: (packageId: Id, inclusionId: Id) =>
        post(path`/travel/packages/${packageId}/inclusions/${inclusionId}/remove`, {}),
      departures: (id: Id, request: object = {}) => get(path`/travel/packages/${id}/departures`, toQuery(request)),
      // Posts below the departures path, while `addDeparture` posts to that path itself; the two
      // bodies are separate and not checked here.
      generate: (id: Id, body: object) => post(path`/travel/packages/${id}/departures/generate`, body),
      addDeparture: (id: Id, body: object) => post(path`/travel/packages/${id}/departures`, body),
      setCapacity: (packageId: Id, departureId: Id, capacity: number) =>
        post(path`/travel/packages/${packageId}/departures/${departureId}/capacity`, { capacity }),
      closeDeparture: (packageId: Id, departureId: Id, closed: boolean) =>
        post(path`/travel/packages/${packageId}/departures/${departureId}/close`, { closed }),
      cancelDeparture: (packageId: Id, departureId: Id) =>
        post(path`/travel/packages/${packageId}/departures/${departureId}/cancel`, {}),
      // The prices go together as one list under `prices`, for a single departure.
      setPrices: (packageId: Id, departureId: Id, prices: object[]) =>
        post(path`/travel/packages/${packageId}/departures/${departureId}/prices`, { prices }),
      sell: (packageId: Id, departureId: Id, body: object) =>
        post(path`/travel/packages/${packageId}/departures/${departureId}/sell`, body),
    },
  }
}
