import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT } from '../../../model/slots'
import { MONEY_OWED_WORDS, NOT_A_REMINDER, SALES_WORDS } from '../../../words/patterns'
import { PLATFORM_CROSS_APP_EXAMPLES } from '../examples/cross-app'

export const PLATFORM_CROSS_APP = defineIntents('platform', PLATFORM_CROSS_APP_EXAMPLES, {
  'platform.across.week': {
    category: 'money',
    kind: 'summarize',
    permission: 'accounting.invoices.read',
    anyOfPermissions: [
      'travel.reports.read',
      'pos.reports.read',
      'hotel.reports.read',
      'accounting.receipts.read',
      'crm.parties.read',
      'travel.clients.read',
      'bizsuite.quotations.read',
      'travel.dockets.read',
    ],
  },
  'platform.across.owed': {
    category: 'money',
    kind: 'query_list',
    permission: 'accounting.invoices.read',
    anyOfPermissions: [
      'travel.money.read',
      'hotel.ar-accounts.read',
      'logistics.invoices.read',
      'pos.accounts.read',
      'hotel.frontdesk.read',
      'rental.folios.read',
    ],
  },
  'platform.across.payable': {
    category: 'money',
    kind: 'query_list',
    permission: 'accounting.bills.read',
    anyOfPermissions: ['travel.money.read'],
  },
  'platform.across.sales': {
    category: 'money',
    kind: 'summarize',
    permission: 'accounting.invoices.read',
    anyOfPermissions: ['travel.reports.read', 'pos.reports.read', 'hotel.reports.read'],
    needsWord: SALES_WORDS,
  },
  'platform.across.coming': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.dockets.read',
    anyOfPermissions: [
      'hotel.reservations.read',
      'rental.bookings.read',
      'logistics.shipments.read',
      'booking.appointments.read',
    ],
  },
  'platform.across.customer': {
    category: 'people',
    kind: 'query_search',
    permission: 'crm.parties.read',
    anyOfPermissions: ['travel.clients.read'],
    needsWord: NOT_A_REMINDER,
    answerTemplateKey: 'ai.answer.platform.across.customerFull',
  },
  'platform.across.remind': {
    category: 'money',
    kind: 'action',
    permission: 'mailbox.messages.create',
    needsWord: MONEY_OWED_WORDS,
    risk: 'sensitive',
  },
  'platform.reports.list': {
    category: 'reports',
    kind: 'query_list',
    permission: 'accounting.reports.read',
    anyOfPermissions: [
      'hr.payroll.salaries',
      'hr.leave.read',
      'hotel.reports.read',
      'bizsuite.deals.read',
      'projects.reports.read',
    ],
  },
  'platform.reports.open': {
    category: 'reports',
    kind: 'summarize',
    permission: 'accounting.reports.read',
    anyOfPermissions: [
      'hr.payroll.salaries',
      'hr.leave.read',
      'hotel.reports.read',
      'bizsuite.deals.read',
      'projects.reports.read',
    ],
    optionalSlots: [QUERY_SLOT, PERIOD_SLOT],
  },
})
