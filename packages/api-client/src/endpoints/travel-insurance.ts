/*
 * Lists travel insurance, reads the insurance of one docket, and saves the policy of one docket
 * line.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function travelInsuranceEndpoints(transport: Transport) {
  const { get, put } = verbs(transport)
  return {
    insurance: {
      // `noNumber` is written after the spread, so it replaces whatever `toQuery` made of it: true
      // becomes '1', and false or a missing flag becomes undefined.
      list: (request: { noNumber?: boolean } & Record<string, unknown> = {}) =>
        get('/travel/insurance', { ...toQuery(request), noNumber: request.noNumber === true ? '1' : undefined }),
      forDocket: (docketId: Id) => get(path`/travel/dockets/${docketId}/insurance`),
      save: (docketId: Id, lineId: Id, body: object) =>
        put(path`/travel/dockets/${docketId}/lines/${lineId}/insurance-policy`, body),
    },
  }
}
