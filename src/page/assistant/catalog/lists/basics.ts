// What each app is asked first.

import type { IntentList } from '../areas'

/**
 * The order here is the order in the catalogue, where these eight take places 9 to 16. An added id
 * moves every list after it and changes the places in catalog.test.ts.
 */
export const HOTEL_INTENTS: IntentList = [
  'hotel.arrivals.list',
  'hotel.arrivals.count',
  'hotel.reservations.search',
  'hotel.occupancy.summary',
  'hotel.reservations.explain',
  'hotel.reservations.create',
  'hotel.reservations.cancel',
  'hotel.stock.recordUse',
]

/**
 * The two creating entries differ in risk: pos.sales.create depends on allowWrites and
 * pos.returns.create on allowSensitive.
 */
export const POS_INTENTS: IntentList = [
  'pos.sales.list',
  'pos.sales.count',
  'pos.products.search',
  'pos.sales.summary',
  'pos.terminal.explain',
  'pos.sales.create',
  'pos.returns.create',
]

export const ACCOUNTING_INTENTS: IntentList = [
  'accounting.invoices.list',
  'accounting.invoices.count',
  'accounting.customers.search',
  'accounting.pnl.summary',
  'accounting.invoices.explain',
  'accounting.invoices.create',
  'accounting.journal.post',
]

export const HR_INTENTS: IntentList = [
  'hr.leave.list',
  'hr.employees.count',
  'hr.employees.search',
  'hr.attendance.summary',
  'hr.leave.explain',
  'hr.leave.approve',
  'hr.payroll.run',
  'hr.payroll.taxbands',
]

export const MATERIALS_INTENTS: IntentList = [
  'materials.stock.list',
  'materials.items.count',
  'materials.items.search',
  'materials.valuation.summary',
  'materials.receiving.explain',
  'materials.receiving.create',
  'materials.adjustments.create',
]

export const LOGISTICS_INTENTS: IntentList = ['logistics.shipments.open']

export const MANUFACTURING_INTENTS: IntentList = [
  'manufacturing.workorders.list',
  'manufacturing.workorders.count',
  'manufacturing.bom.search',
  'manufacturing.production.summary',
  'manufacturing.workorders.explain',
  'manufacturing.workorders.start',
  'manufacturing.scrap.report',
  'manufacturing.planning.shortages',
  'manufacturing.planning.createWorkOrders',
  'manufacturing.shopfloor.summary',
]

/**
 * bizsuite.quotations.create already enters the catalogue through another list; naming it here too
 * would put it in twice and break the check that each id occurs once.
 */
export const BIZSUITE_INTENTS: IntentList = [
  'bizsuite.deals.list',
  'bizsuite.leads.count',
  'bizsuite.contacts.search',
  'bizsuite.pipeline.summary',
  'bizsuite.deals.explain',
  'bizsuite.sales.create',
  'bizsuite.quotations.send',
  'bizsuite.subscriptions.paidAhead',
]

export const TASKS_INTENTS: IntentList = ['tasks.today.summary', 'tasks.overdue.list', 'tasks.tasks.create']

export const FOLLOW_INTENTS: IntentList = ['follow.today.summary', 'follow.overdue.list', 'follow.chase.invoice']

/**
 * Just one of the 19 intents that the catalogue test counts for crm; the others come in through
 * other lists. The same holds for the other short lists here, so a list is not the full set of its
 * app.
 */
export const CRM_INTENTS: IntentList = ['crm.deals.stages']

export const PROJECTS_INTENTS: IntentList = ['projects.status.summary']

export const MEETINGS_INTENTS: IntentList = ['meetings.next.show']

export const OFFICE_INTENTS: IntentList = ['office.storage.summary']

/**
 * Joined well after its neighbours, behind the setup intents, which puts it at place 419, while
 * the office entry above stands at 102.
 */
export const MAILBOX_INTENTS: IntentList = ['mailbox.email.tasks.explain']
