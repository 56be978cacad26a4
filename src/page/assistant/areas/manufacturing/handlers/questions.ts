/*
 * Maps manufacturing questions to the client calls that answer them. Simple counts and lists go
 * through shared builders, while shortages, the shop floor and the schedule use the answer
 * functions of this area. The screen entries name only the call behind the screen, in one case
 * with an extra option.
 */
import { callHandler, countHandler, countsAt, emptyQuery, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { MANUFACTURING } from '../intents'
import { scheduleBehindAnswer, shopFloorAnswer, shortagesAnswer } from './answers'

/**
 * This map is partial: the handlers for planning work orders, retiring a recipe, starting an order
 * and reporting scrap are added where MANUFACTURING_HANDLERS is built. The list and the count of
 * work orders run the same handler on the same call, so a change to one most likely belongs in the
 * other. In countsAt the left side is the name in the answer and the right side the dotted path in
 * the result.
 */
export const MANUFACTURING_QUESTIONS = {
  'manufacturing.workorders.list': countHandler('manufacturing.workOrders', emptyQuery),
  'manufacturing.workorders.count': countHandler('manufacturing.workOrders', emptyQuery),
  'manufacturing.bom.search': countHandler('manufacturing.boms', emptyQuery),
  'manufacturing.scrap.list': listHandler('manufacturing.scrap', emptyQuery),
  'manufacturing.production.summary': callHandler(
    'manufacturing.dashboard',
    noArgs,
    countsAt({
      total: 'workOrders.total',
      onTheFloor: 'workOrders.onTheFloor',
      awaitingIssue: 'workOrders.awaitingIssue',
    }),
  ),

  'manufacturing.screen.workCenters': screenHandler('manufacturing.workCentres', { day: 'date' }),
  'manufacturing.screen.quality': screenHandler('manufacturing.qualityChecklists'),
  'manufacturing.screen.inspections': screenHandler('manufacturing.inspections'),
  'manufacturing.screen.materials': screenHandler('manufacturing.rawMaterials'),
  'manufacturing.screen.costing': screenHandler('manufacturing.costing'),
  'manufacturing.planning.shortages': callHandler('manufacturing.planShortages', emptyQuery, shortagesAnswer),
  'manufacturing.shopfloor.summary': callHandler('manufacturing.shopFloorSummary', emptyQuery, shopFloorAnswer),
  'manufacturing.schedule.behind': callHandler('manufacturing.dashboardSchedule', noArgs, scheduleBehindAnswer),
} satisfies SomeHandlersOf<typeof MANUFACTURING>
