import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { TRAVEL_SALES_EXAMPLES } from '../examples/sales'

export const TRAVEL_SALES = defineIntents('travel', TRAVEL_SALES_EXAMPLES, {
  'travel.clients.search': {
    category: 'sales',
    kind: 'query_search',
    permission: 'travel.clients.read',
    navKey: 'clients',
    requiredSlots: [QUERY_SLOT],
  },
  'travel.clients.get': {
    category: 'sales',
    kind: 'query_search',
    permission: 'travel.clients.read',
    navKey: 'clients',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.quotes.search': {
    category: 'sales',
    kind: 'query_search',
    permission: 'travel.quotes.read',
    navKey: 'quotes',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.quotes.get': {
    category: 'sales',
    kind: 'query_search',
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
    permission: 'travel.dockets.read',
    navKey: 'quotes',
  },
  'travel.quotes.approveMargin': {
    category: 'quotes',
    kind: 'action',
    permission: 'travel.quotes.approve',
    risk: 'sensitive',
    navKey: 'quotes',
  },
  'travel.leads.summary': {
    category: 'sales',
    kind: 'summarize',
    permission: 'travel.leads.read',
    navKey: 'leads',
    optionalSlots: [PERIOD_SLOT],
  },
  'travel.costing.prices': {
    category: 'sales',
    kind: 'query_list',
    permission: 'travel.quotes.read',
    navKey: 'quotes',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.costing.final': {
    category: 'sales',
    kind: 'action',
    permission: 'travel.quotes.update',
    risk: 'sensitive',
    navKey: 'quotes',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.subAgents.statement': {
    category: 'finance',
    kind: 'query_search',
    permission: 'travel.sub-agents.read',
    navKey: 'sub-agents',
    optionalSlots: [QUERY_SLOT],
  },
})
