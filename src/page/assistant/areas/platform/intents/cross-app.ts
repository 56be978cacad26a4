import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT } from '../../../model/slots'
import { MONEY_OWED_WORDS, NOT_A_REMINDER, SALES_WORDS } from '../../../words/patterns'
import { PLATFORM_CROSS_APP_EXAMPLES } from '../examples/cross-app'

export const PLATFORM_CROSS_APP = defineIntents('platform', PLATFORM_CROSS_APP_EXAMPLES, {
  'platform.across.week': {
    category: 'money',
    kind: 'summarize',
    description:
      'This week against last week: sold per app, collected, newly overdue, new customers, quotations sent and won, and what is coming next week. Read only.',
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
    description:
      "Who owes the company money, from every app that holds such balances (unpaid invoices, docket balances, the hotel's city ledger, freight invoices, till accounts): rows per app and currency, totals per currency. Read only.",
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
    description:
      'What the company owes its suppliers, from unpaid supplier bills and money still owed on travel files: rows per app and currency, totals per currency. Read only.',
    permission: 'accounting.bills.read',
    anyOfPermissions: ['travel.money.read'],
  },
  'platform.across.sales': {
    category: 'money',
    kind: 'summarize',
    description:
      'How much was sold in a period and in the period before, with the difference, from the apps where the company sells (dockets booked, invoices issued). Read only.',
    permission: 'accounting.invoices.read',
    anyOfPermissions: ['travel.reports.read', 'pos.reports.read', 'hotel.reports.read'],
    needsWord: SALES_WORDS,
  },
  'platform.across.coming': {
    category: 'operations',
    kind: 'query_list',
    description:
      'What is coming in a period (trips departing, guests arriving, rentals picked up, deliveries due): rows with their dates, and the period named. Read only.',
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
    description:
      'Everything about one customer across the apps: who they are, open dockets, quotations, unpaid invoices, what they owe, latest activities, open follow-ups and the next step. Read only.',
    permission: 'crm.parties.read',
    anyOfPermissions: ['travel.clients.read'],
    needsWord: NOT_A_REMINDER,
    answerTemplateKey: 'ai.answer.platform.across.customerFull',
  },
  'platform.across.remind': {
    category: 'money',
    kind: 'action',
    description:
      "Send one customer a payment reminder from the person's own mailbox, about everything they owe across the apps, per currency and record. Always confirmed: nothing is sent until the person approves the reminder.",
    permission: 'mailbox.messages.create',
    needsWord: MONEY_OWED_WORDS,
    risk: 'sensitive',
  },
  'platform.reports.list': {
    category: 'reports',
    kind: 'query_list',
    description: 'Name the reports that the person may open. Trigger on "which reports are there".',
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
    description:
      'Open the report that the sentence names, for a period. Trigger on "open the report", "run the report".',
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
