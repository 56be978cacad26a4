import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { TRAVEL_SALES_EXAMPLES } from '../examples/sales'

export const TRAVEL_SALES = defineIntents('travel', TRAVEL_SALES_EXAMPLES, {
  'travel.clients.search': {
    category: 'sales',
    kind: 'query_search',
    description: 'Find a travel client, the party who pays, by name, code or e-mail.',
    permission: 'travel.clients.read',
    navKey: 'clients',
    requiredSlots: [QUERY_SLOT],
  },
  'travel.clients.get': {
    category: 'sales',
    kind: 'query_search',
    description: "Give one travel client's contact, selling currency and payment terms.",
    permission: 'travel.clients.read',
    navKey: 'clients',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.quotes.search': {
    category: 'sales',
    kind: 'query_search',
    description: 'Find travel quotations, for one client or by number or programme.',
    permission: 'travel.quotes.read',
    navKey: 'quotes',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.quotes.get': {
    category: 'sales',
    kind: 'query_search',
    description: 'Give one travel quotation by its number: client, status, lines and total.',
    permission: 'travel.quotes.read',
    navKey: 'quotes',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.quotes.create': {
    category: 'sales',
    kind: 'action',
    description:
      'Draft a travel quotation (client, trip, date, travellers, lines at the price stated) on a card, saved as a draft when the person approves.',
    permission: 'travel.quotes.create',
    risk: 'write',
    navKey: 'quotes',
    answerTemplateKey: 'ai.answer.travel.quotes.card',
  },
  'travel.quotes.list': {
    category: 'sales',
    kind: 'query_list',
    description: 'The travel quotes issued to clients. Trigger on "travel quotes", "trip quotations".',
    permission: 'travel.dockets.read',
    navKey: 'quotes',
  },
  'travel.quotes.approveMargin': {
    category: 'quotes',
    kind: 'action',
    description:
      'Approve one draft travel quotation that is below the minimum margin; always confirmed, and it never sends the quotation.',
    permission: 'travel.quotes.approve',
    risk: 'sensitive',
    navKey: 'quotes',
  },
  'travel.leads.summary': {
    category: 'sales',
    kind: 'summarize',
    description: 'The travel enquiries closed in a period: won, lost and the conversion rate.',
    permission: 'travel.leads.read',
    navKey: 'leads',
    optionalSlots: [PERIOD_SLOT],
  },
  'travel.costing.prices': {
    category: 'sales',
    kind: 'query_list',
    description: "Give a quotation's prices per person by group size.",
    permission: 'travel.quotes.read',
    navKey: 'quotes',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.costing.final': {
    category: 'sales',
    kind: 'action',
    description: "Save a group's final numbers on its quotation, with the new price shown before the person approves.",
    permission: 'travel.quotes.update',
    risk: 'sensitive',
    navKey: 'quotes',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.subAgents.statement': {
    category: 'finance',
    kind: 'query_search',
    description:
      'Give what the company owes a sub-agency and its commission statement: files, sold, commission and owed, per currency.',
    permission: 'travel.sub-agents.read',
    navKey: 'sub-agents',
    optionalSlots: [QUERY_SLOT],
  },
})
