/*
 * Declares the intents for invoices, receipts, quotations and rechargeable costs. Lookups and
 * totals sit beside actions that draft, record or send a document, and one help entry carries its
 * own text. An entry joins its kind, permission and slots with a description that also says what
 * is confirmed or saved on approval. Every action is marked 'sensitive'; the reading entries set
 * no risk. The map goes into ACCOUNTING with the other accounting maps.
 */
import { defineIntents } from '../../../model/define-intents'
import { AMOUNT_SLOT, PERIOD_SLOT, RECORD_SLOT, STATUS_SLOT } from '../../../model/slots'
import { ACCOUNTING_INVOICES_EXAMPLES } from '../examples/invoices'
import { INVOICES_HELP } from '../help'

/**
 * All five sending intents need invoices.send, including those for receipts and quotations, so a
 * change to that permission touches more than invoices. The three WhatsApp ones also need
 * platform.whatsapp.reply and a 'whatsapp' connection. E-mailing requires RECORD_SLOT, while
 * WhatsApp sending lists it as optional. List and count share the same permission and the same two
 * optional slots, so keep them in step: a period or status that narrows one should narrow the
 * other. The help entry takes its content from INVOICES_HELP through explainContent, which is how
 * it can be answered without the server.
 */
export const ACCOUNTING_INVOICES = defineIntents('accounting', ACCOUNTING_INVOICES_EXAMPLES, {
  'accounting.invoices.list': {
    category: 'receivable',
    kind: 'query_list',
    description:
      'List customer invoices, for a period or a status when one is named. Trigger on "show invoices", "unpaid invoices".',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'accounting.invoices.count': {
    category: 'receivable',
    kind: 'query_count',
    description: 'Count customer invoices, for a period or a status. Trigger on "how many invoices".',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'accounting.invoices.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to raise an invoice. Answered without the server.',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
    explainContent: INVOICES_HELP,
  },
  'accounting.invoices.create': {
    category: 'receivable',
    kind: 'action',
    description: 'Draft an invoice (customer, dates, lines) on a card, saved as a draft when the person approves.',
    permission: 'accounting.invoices.create',
    risk: 'sensitive',
    navKey: 'invoices',
    optionalSlots: [AMOUNT_SLOT],
    answerTemplateKey: 'ai.answer.accounting.invoices.card',
  },
  'accounting.invoices.email': {
    category: 'receivable',
    kind: 'action',
    description:
      "E-mail an issued invoice, picked by number, to the customer's stored address. Always confirmed, with the message shown.",
    permission: 'accounting.invoices.send',
    risk: 'sensitive',
    navKey: 'invoices',
    requiredSlots: [RECORD_SLOT],
  },
  'accounting.invoices.whatsapp': {
    category: 'receivable',
    kind: 'action',
    description:
      'Send an issued invoice, picked by number, to the customer over WhatsApp once the consent and template tests pass. Always confirmed.',
    permission: 'accounting.invoices.send',
    alsoRequires: ['platform.whatsapp.reply'],
    needsConnection: ['whatsapp'],
    risk: 'sensitive',
    navKey: 'invoices',
    optionalSlots: [RECORD_SLOT],
  },
  'accounting.invoices.figures': {
    category: 'finance',
    kind: 'summarize',
    description:
      'What customers owe, and this month\'s invoiced and received totals. Trigger on "invoice totals", "invoiced this month".',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
  },
  'accounting.receipts.email': {
    category: 'receivable',
    kind: 'action',
    description:
      'E-mail a payment receipt, picked by number, with its PDF and online link. Always confirmed. Trigger on "email the receipt".',
    permission: 'accounting.invoices.send',
    risk: 'sensitive',
    navKey: 'receipts',
    requiredSlots: [RECORD_SLOT],
  },
  'accounting.receipts.whatsapp': {
    category: 'receivable',
    kind: 'action',
    description:
      'Send a payment receipt, picked by number, to the customer over WhatsApp once the consent and template tests pass. Always confirmed.',
    permission: 'accounting.invoices.send',
    alsoRequires: ['platform.whatsapp.reply'],
    needsConnection: ['whatsapp'],
    risk: 'sensitive',
    navKey: 'receipts',
    optionalSlots: [RECORD_SLOT],
  },
  'accounting.receipts.create': {
    category: 'receivable',
    kind: 'action',
    description: 'Record a payment received from a customer (amount, method, invoice) on a card, saved on Approve.',
    permission: 'accounting.receipts.create',
    risk: 'sensitive',
    navKey: 'receipts',
  },
  'accounting.quotes.whatsapp': {
    category: 'receivable',
    kind: 'action',
    description:
      'Send a quotation, picked by number, to the customer over WhatsApp once the consent and template tests pass. Always confirmed.',
    permission: 'accounting.invoices.send',
    alsoRequires: ['platform.whatsapp.reply'],
    needsConnection: ['whatsapp'],
    risk: 'sensitive',
    navKey: 'quotes',
    optionalSlots: [RECORD_SLOT],
  },
  'accounting.quotes.progress': {
    category: 'finance',
    kind: 'query_list',
    description: 'Quotations partly billed through progress invoices, with what is left to bill. Read only.',
    permission: 'accounting.quotes.read',
    navKey: 'quotes',
  },
  'accounting.billable.open': {
    category: 'finance',
    kind: 'query_list',
    description: 'Rechargeable costs paid for customers and not yet on an invoice. Read only.',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
  },
})
