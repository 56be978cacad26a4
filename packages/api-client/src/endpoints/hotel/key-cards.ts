/*
 * Offers the calls for key cards: reading the desk, a stay and the outstanding cards, then
 * issuing, replacing, reissuing, confirming and revoking. Three kinds of id are in play, for
 * stays, grants and issues, and each route expects its own kind.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function hotelKeyCardsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    keyCards: {
      // The query key here is workstation, whereas the POST bodies below use workstationCode.
      desk: (workstation: string) => get('/hotel/key-cards/desk', { workstation }),
      forStay: (stayId: Id) => get(path`/hotel/key-cards/stays/${stayId}`),
      // Omitted or undefined arguments fall back to the first page of 50.
      outstanding: (page = 1, pageSize = 50) => get('/hotel/key-cards/outstanding', { page, pageSize }),
      // Without common doors the body still carries an empty array, not a missing key.
      issue: (stayId: Id, workstationCode: string, commonDoors: string[] = []) =>
        post(path`/hotel/key-cards/stays/${stayId}/issue`, { workstationCode, commonDoors }),
      // The grant goes in the URL and the replaced issue in the body, so swapping the two ids
      // would address the wrong records.
      replace: (grantId: Id, workstationCode: string, replacesIssueId: Id) =>
        post(path`/hotel/key-cards/grants/${grantId}/replace`, { workstationCode, replacesIssueId }),
      reissue: (grantId: Id, workstationCode: string) =>
        post(path`/hotel/key-cards/grants/${grantId}/reissue`, { workstationCode }),
      master: (workstationCode: string, hours: number, reason: string) =>
        post('/hotel/key-cards/master', { workstationCode, hours, reason }),
      confirm: (issueId: Id, body: object) => post(path`/hotel/key-cards/issues/${issueId}/confirm`, body),
      // Here reason comes before workstationCode. Both are strings, so the compiler does not
      // notice a swap.
      revoke: (grantId: Id, reason: string, workstationCode: string) =>
        post(path`/hotel/key-cards/grants/${grantId}/revoke`, { reason, workstationCode }),
    },
  }
}
