/*
 * Manages deposit rules, cancellation rules and cancellation reasons. Each group pairs its own
 * `list` with the other calls from `collection`, and both kinds of rule carry a nested set of
 * schedules.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import type { Id } from '../path'
import { LONG_PAGE } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelBookingRulesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  // Builds the calls for one schedule route; with rule 5, `list` sends `{ ruleId: 5 }`, and
  // without a rule it sends no query.
  const schedules = (base: string) => ({
    list: (ruleId?: Id) => get(base, ruleId ? { ruleId } : undefined),
    ...collection(base, ['create', 'update', 'remove']),
  })

  return {
    depositRules: {
      // `LONG_PAGE` applies just when no request is given; it isn't merged into one. The spread
      // below leaves out 'list', because a later key would replace this one.
      list: (request: object = LONG_PAGE) => get('/hotel/deposit-rules', toQuery(request)),
      ...collection('/hotel/deposit-rules', ['get', 'create', 'update', 'remove']),
      setBasisCode: (codeId: Id, include: boolean) => post('/hotel/deposit-basis-codes', { codeId, include }),
      schedules: schedules('/hotel/deposit-rule-schedules'),
    },
    cancellationRules: {
      list: (request: object = LONG_PAGE) => get('/hotel/cancellation-rules', toQuery(request)),
      ...collection('/hotel/cancellation-rules', ['get', 'create', 'update', 'remove']),
      schedules: schedules('/hotel/cancellation-rule-schedules'),
    },
    cancellationReasons: {
      list: (request: object = LONG_PAGE) => get('/hotel/cancellation-reasons', toQuery(request)),
      ...collection('/hotel/cancellation-reasons', ['get', 'create', 'update', 'remove']),
    },
  }
}
