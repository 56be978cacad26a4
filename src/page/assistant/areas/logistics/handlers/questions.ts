import { callHandler, countsAt, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import { recordCode, searchIfAny, textSlot } from '../../../model/slot-readers'
import type { LOGISTICS } from '../intents'
import { overdueInvoicesAnswer, trackingAnswer } from './answers'

export const LOGISTICS_QUESTIONS = {
  'logistics.deliveries.today': listHandler('logistics.deliveries.list', noArgs),
  'logistics.shipments.open': callHandler(
    'logistics.dashboard.summary',
    noArgs,
    countsAt({
      active: 'shipments.active',
      late: 'shipments.late',
      exceptions: 'shipments.exceptions',
      needingAttention: 'shipments.needingAttention',
    }),
  ),
  'logistics.tracking.find': callHandler(
    'logistics.tracking.byNumber',
    slots => [recordCode(slots) || textSlot(slots)],
    trackingAnswer,
  ),
  'logistics.invoices.overdue': callHandler(
    'logistics.invoices.list',
    slots => [{ status: 'overdue', ...searchIfAny(slots) }],
    overdueInvoicesAnswer,
  ),

  'logistics.screen.shipments': screenHandler('logistics.shipments.list'),
  'logistics.screen.routes': screenHandler('logistics.routes.list', { day: 'serviceDate' }),
  'logistics.screen.dispatch': screenHandler('logistics.dispatch.board', { day: 'serviceDate' }),
  'logistics.screen.fleet': screenHandler('logistics.fleet.list', { day: 'serviceDate' }),
  'logistics.screen.drivers': screenHandler('logistics.drivers.list', { day: 'serviceDate' }),
  'logistics.screen.maintenance': screenHandler('logistics.fleet.maintenance'),
  'logistics.screen.fuel': screenHandler('logistics.fuel.list'),
  'logistics.screen.warehouses': screenHandler('logistics.warehouses.list'),
  'logistics.screen.customers': screenHandler('logistics.customers.list'),
  'logistics.screen.rates': screenHandler('logistics.rates.list', { search: 'search' }),
  'logistics.screen.invoices': screenHandler('logistics.invoices.list', { search: 'search' }),
  'logistics.screen.settlements': screenHandler('logistics.settlements.list'),
} satisfies SomeHandlersOf<typeof LOGISTICS>
