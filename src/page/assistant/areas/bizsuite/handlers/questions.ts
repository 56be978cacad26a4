import {
  callHandler,
  countHandler,
  emptyQuery,
  listHandler,
  noArgs,
  searchQuery,
  todayArg,
} from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { BIZSUITE } from '../intents'
import { chargeRemindersAnswer, queuesAnswer } from './answers'

export const BIZSUITE_QUESTIONS = {
  'bizsuite.deals.list': countHandler('bizsuite.deals.list', emptyQuery),
  'bizsuite.contacts.search': countHandler('bizsuite.contacts.list', searchQuery),
  'bizsuite.pipeline.summary': countHandler('bizsuite.deals.list', () => [{ filters: { status: 'open' } }]),
  'bizsuite.quotations.open': listHandler('bizsuite.quotations.list', () => [{ filters: { status: 'sent' } }]),
  'bizsuite.quotations.rejected': listHandler('bizsuite.quotations.list', () => [{ filters: { status: 'rejected' } }]),
  'bizsuite.salesorders.open': listHandler('bizsuite.salesOrders.list', () => [{ filters: { status: 'confirmed' } }]),
  'bizsuite.purchaseorders.open': listHandler('bizsuite.purchaseOrders.list', () => [{ filters: { status: 'sent' } }]),
  'bizsuite.requisitions.mine': listHandler('bizsuite.requisitions.list', () => [{ view: 'mine' }]),
  'bizsuite.requisitions.toapprove': listHandler('bizsuite.requisitions.list', () => [{ view: 'toApprove' }]),
  'bizsuite.quotetemplates.list': listHandler('proposals.templates.list', noArgs),
  'bizsuite.dashboard.queues': callHandler('bizsuite.dashboard.summary', todayArg, queuesAnswer),
  'bizsuite.reminders.week': callHandler('recurringRenewals.upcomingChargeReminders', () => [7], chargeRemindersAnswer),

  'bizsuite.screen.companies': screenHandler('bizsuite.companies.list'),
  'bizsuite.screen.deliveryNotes': screenHandler('bizsuite.deliveries.list'),
  'bizsuite.screen.customers': screenHandler('bizsuite.customers.list'),
  'bizsuite.screen.vendors': screenHandler('bizsuite.vendors.list'),
  'bizsuite.screen.items': screenHandler('bizsuite.items.list'),
  'bizsuite.screen.warehouses': screenHandler('bizsuite.warehouses.list', { search: 'search' }),
  'bizsuite.screen.stockMoves': screenHandler('bizsuite.stockMoves.list'),
} satisfies SomeHandlersOf<typeof BIZSUITE>
