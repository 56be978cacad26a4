// Lists by subject, most of which span several apps.

import type { IntentList } from '../areas'

/**
 * The lists hold intent ids, whose first part is the app. Here five belong to `accounting` and the
 * last to `materials`, so an app's ids can't be found by looking in a single list.
 */
export const WRITE_FORM_INTENTS: IntentList = [
  'accounting.bills.create',
  'accounting.expenses.create',
  'accounting.receipts.create',
  'accounting.vendors.create',
  'accounting.accounts.create',
  'materials.items.create',
]

export const DESK_INTENTS: IntentList = [
  'taxoffice.desk.deadlinesOverdue',
  'taxoffice.desk.deadlinesThisWeek',
  'taxoffice.desk.waiting',
]

/**
 * Even a single id stands in an array, so that the list can be spread into a longer one, as
 * `TRAVEL_INTENTS` does with its desk ids.
 */
export const MATERIALS_LABEL_INTENTS: IntentList = ['materials.labels.missingBarcodes']

/**
 * `platform.migration.connections` stands in `SETUP_INTENTS` instead, so a change to the ids under
 * `platform.migration.` has to look in both lists.
 */
export const MIGRATION_INTENTS: IntentList = [
  'platform.migration.status',
  'platform.migration.plan',
  'platform.migration.approve',
]

export const SETUP_INTENTS: IntentList = [
  'platform.setup.checklist',
  'mailbox.scheduled.list',
  'mailbox.snoozed.list',
  'mailbox.rules.list',
  'platform.mainCurrency.canChange',
  'platform.currencies.freshness',
  'platform.starterGroups.list',
  'platform.migration.connections',
]

export const NOTES_OUTCOME_INTENTS: IntentList = ['meetings.notes.outcome']

export const SOCIAL_INTENTS: IntentList = ['marketing.social.week', 'marketing.social.waiting']

export const WHATSAPP_INTENTS: IntentList = ['platform.whatsapp.waiting', 'platform.whatsapp.chat']

export const RECORD_VIEW_INTENTS: IntentList = [
  'projects.record.board',
  'projects.record.tasks',
  'projects.record.backlog',
  'projects.record.sprints',
  'projects.record.milestones',
  'projects.record.timeline',
  'projects.record.velocity',
  'projects.record.baselines',
  'projects.record.team',
  'crm.parties.timeline',
  'rental.renters.hires',
  'pos.shifts.open',
  'hr.screen.contracts',
  'hr.shifts.roster',
  'hr.benefits.enrolments',
]

/**
 * `crm`, `hr` and `rental` have ids both here and in `RECORD_VIEW_INTENTS`, so neither list alone
 * gives what an app offers on its records.
 */
export const RECORD_ACTION_INTENTS: IntentList = [
  'hr.benefits.endEnrolment',
  'hr.shifts.endAssignment',
  'rental.bookings.reassign',
  'rental.charges.void',
  'manufacturing.bom.retire',
  'crm.deals.moveStage',
  'crm.deals.nextStep',
  'materials.warehouses.setActive',
  'forms.responses.addToContacts',
  'taxoffice.deadlines.setStatus',
  'hotel.housekeeping.addTask',
]

/**
 * Ids of one area can be split between lists: `crm.deals.history` is here, but
 * `crm.deals.moveStage` and `crm.deals.nextStep` are in `RECORD_ACTION_INTENTS`.
 */
export const MARKETING_DEALS_INTENTS: IntentList = [
  'marketing.consent.standing',
  'marketing.imports.refused',
  'crm.deals.history',
  'logistics.invoices.overdue',
  'travel.coaches.shared',
  'travel.quotes.approveMargin',
]

export const FIRST_RUN_INTENTS: IntentList = [
  'platform.firstRun.guide',
  'platform.starter.offered',
  'hr.leave.whoIsOff',
  'travel.files.forContact',
  'crm.signatures.signed',
  'logistics.invoices.inBooks',
]

/**
 * `travel.suppliers.byKind` is listed here, apart from `travel.suppliers.search`, which is in
 * `TRAVEL_DESK_INTENTS`.
 */
export const STORAGE_BILLS_INTENTS: IntentList = [
  'platform.storage.mine',
  'platform.storage.people',
  'bizsuite.billDrafts.list',
  'bizsuite.billDrafts.open',
  'travel.suppliers.byKind',
  'mailbox.correspondents.search',
]

export const WHATS_NEW_INTENTS: IntentList = ['platform.whatsNew.latest']

/**
 * Five ids come from `accounting` and one from `projects`: the subject holds them together, not
 * the app.
 */
export const CHARITY_INTENTS: IntentList = [
  'accounting.donations.received',
  'accounting.donors.top',
  'accounting.donors.lapsed',
  'accounting.funds.standing',
  'accounting.donations.receipts',
  'projects.beneficiaries.list',
]

export const DUE_LIST_INTENTS: IntentList = ['tasks.due.list', 'follow.due.list']

export const PLATFORM_EXPLAIN_INTENTS: IntentList = [
  'platform.capabilities.explain',
  'platform.apps.explain',
  'platform.language.explain',
]

export const REPORTS_INTENTS: IntentList = ['platform.reports.list', 'platform.reports.open']
