import { defineIntents } from '../../../model/define-intents'
import { AMOUNT_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { BIZSUITE_SALES_EXAMPLES } from '../examples/sales'

export const BIZSUITE_SALES = defineIntents('bizsuite', BIZSUITE_SALES_EXAMPLES, {
  'bizsuite.sales.create': {
    category: 'sales',
    kind: 'action',
    description: 'Draft a sales order (customer, date, lines) on a card, saved as a draft when the person approves.',
    permission: 'bizsuite.sales.create',
    risk: 'sensitive',
    navKey: 'sales-orders',
    optionalSlots: [AMOUNT_SLOT],
    answerTemplateKey: 'ai.answer.bizsuite.sales.card',
  },
  'bizsuite.quotations.send': {
    category: 'sales',
    kind: 'action',
    description: 'E-mail a quotation to its customer. Always confirmed first. Trigger on "send the quotation".',
    permission: 'bizsuite.quotations.update',
    risk: 'sensitive',
    navKey: 'quotations',
    requiredSlots: [RECORD_SLOT],
  },
  'bizsuite.quotations.create': {
    category: 'sales',
    kind: 'action',
    description: 'Draft a quotation (customer, dates, lines) on a card, saved as a draft when the card is approved.',
    permission: 'bizsuite.quotations.create',
    risk: 'sensitive',
    navKey: 'quotations',
    answerTemplateKey: 'ai.answer.bizsuite.quotations.card',
  },
  'bizsuite.quotations.whyrejected': {
    category: 'sales',
    kind: 'query_search',
    description:
      "The customer's stated reason for turning down a quotation, found by number or customer, with who and when. Shown on screen only.",
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
    optionalSlots: [RECORD_SLOT, QUERY_SLOT],
  },
  'bizsuite.quotations.open': {
    category: 'sales',
    kind: 'query_list',
    description:
      'Sent quotations that the customer has not answered yet. Trigger on "open quotations", "quotes awaiting reply", "unanswered quotes".',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
  },
  'bizsuite.quotations.rejected': {
    category: 'sales',
    kind: 'query_list',
    description:
      'Quotations that the customer turned down: how many, and the latest. Trigger on "rejected quotes", "lost quotations".',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
  },
  'bizsuite.subscriptions.paidAhead': {
    category: 'sales',
    kind: 'action',
    description:
      'Record that a customer has already paid the next period of a repeating charge: it is invoiced as paid and the next charge moves on. Always confirmed first.',
    permission: 'bizsuite.subscriptions.update',
    alsoRequires: ['accounting.receipts.create', 'bizsuite.subscriptions.read'],
    risk: 'sensitive',
    navKey: 'subscriptions',
    optionalSlots: [QUERY_SLOT],
  },
  'bizsuite.reminders.week': {
    category: 'sales',
    kind: 'query_list',
    description:
      'The recurring-charge reminders of the coming 7 days: those that go by themselves and those a person must send. Read only.',
    permission: 'bizsuite.subscriptions.read',
    navKey: 'subscriptions',
  },
  'bizsuite.salesorders.open': {
    category: 'sales',
    kind: 'query_list',
    description: 'Confirmed sales orders that are not finished. Trigger on "open sales orders", "orders to deliver".',
    permission: 'bizsuite.sales.read',
    navKey: 'sales-orders',
  },
  'bizsuite.quotetemplates.list': {
    category: 'sales',
    kind: 'query_list',
    description: 'The templates a quotation or a proposal can start from. Trigger on "quote templates".',
    permission: 'bizsuite.quotations.read',
    navKey: 'quotations',
  },
  'bizsuite.proposals.draft': {
    category: 'sales',
    kind: 'action',
    description:
      'Write a proposal for a quotation (sections, images, template): opens the quotations screen. Nothing is saved or sent until the person does it.',
    permission: 'bizsuite.quotations.create',
    risk: 'write',
    navKey: 'quotations',
  },
})
