/*
 * Issues, reissues and revokes door lock access by grant, and reads a grant's commands. The three
 * changes send no body, so the grant id is all they pass on.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function hotelDoorLocksEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    system: () => get('/hotel/door-locks/system'),
    issue: (grantId: Id) => post(path`/hotel/door-locks/grants/${grantId}/issue`),
    reissue: (grantId: Id) => post(path`/hotel/door-locks/grants/${grantId}/reissue`),
    revoke: (grantId: Id) => post(path`/hotel/door-locks/grants/${grantId}/revoke`),
    commands: (grantId: Id) => get(path`/hotel/door-locks/grants/${grantId}/commands`),
  }
}
