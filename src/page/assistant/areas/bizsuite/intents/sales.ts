import { defineIntents } from '../../../model/define-intents'
import { AMOUNT_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { BIZSUITE_SALES_EXAMPLES } from '../examples/sales'

export const BIZSUITE_SALES = defineIntents('bizsuite', BIZSUITE_SALES_EXAMPLES, {
  'bizsuite.sales.create': {
    category: 'sales',
    kind: 'action',
    description:
      'Draft a sales order (customer, date, lines) on a card, saved as a draft when the person approves. Trigger on "new sales order".',
    permission: 'bizsuite.sales.create',
    risk: 'sensitive',
    navKey: 'sales-orders',
    optionalSlots: [AMOUNT_SLOT],
    answerTemplateKey: 'ai.answer.bizsuite.sales.card',
  },
  'bizsuite.quotations.send': {
    category: 'sales',
    kind: 'action',
    permission: 'bizsuite.quotations.update',
    risk: 'sensitive',
    navKey: 'quotations',
    requiredSlots: [RECORD_SLOT],
  },
  'bizsuite.quotations.create': {
    category: 'sales',
    kind: 'action',
    description:
      'Draft a quotation (customer, dates, lines) on a card, saved as a draft when the card is approved. Trigger on "new quotation", "prepare a quote".',
    permission: 'bizsuite.quotations.create',
    risk: 'sensitive',
    navKey: 'quotations',
    answerTemplateKey: 'ai.answer.bizsuite.quotations.card',
  },
  'bizsuite.quotations.whyrejected': {
    category: 'sales',
    kind: 'query_search',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
    optionalSlots: [RECORD_SLOT, QUERY_SLOT],
  },
  'bizsuite.quotations.open': {
    category: 'sales',
    kind: 'query_list',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
  },
  'bizsuite.quotations.rejected': {
    category: 'sales',
    kind: 'query_list',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
  },
  'bizsuite.subscriptions.paidAhead': {
    category: 'sales',
    kind: 'action',
    permission: 'bizsuite.subscriptions.update',
    alsoRequires: ['accounting.receipts.create', 'bizsuite.subscriptions.read'],
    risk: 'sensitive',
    navKey: 'subscriptions',
    optionalSlots: [QUERY_SLOT],
  },
  'bizsuite.reminders.week': {
    category: 'sales',
    kind: 'query_list',
    permission: 'bizsuite.subscriptions.read',
    navKey: 'subscriptions',
  },
  'bizsuite.salesorders.open': {
    category: 'sales',
    kind: 'query_list',
    permission: 'bizsuite.sales.read',
    navKey: 'sales-orders',
  },
  'bizsuite.quotetemplates.list': {
    category: 'sales',
    kind: 'query_list',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
  },
  'bizsuite.proposals.draft': {
    category: 'sales',
    kind: 'action',
    permission: 'bizsuite.quotations.create',
    risk: 'write',
    navKey: 'quotations',
  },
})
