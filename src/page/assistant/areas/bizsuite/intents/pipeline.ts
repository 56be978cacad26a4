import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, STATUS_SLOT } from '../../../model/slots'
import { BIZSUITE_PIPELINE_EXAMPLES } from '../examples/pipeline'
import { DEALS_HELP } from '../help'

export const BIZSUITE_PIPELINE = defineIntents('bizsuite', BIZSUITE_PIPELINE_EXAMPLES, {
  'bizsuite.deals.list': {
    category: 'crm',
    kind: 'query_list',
    description: 'List the deals of the pipeline, for a period or a status. Trigger on "show deals".',
    permission: 'bizsuite.deals.read',
    navKey: 'deals',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'bizsuite.deals.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to move a deal through the pipeline. Answered without the server.',
    permission: 'bizsuite.deals.read',
    navKey: 'pipeline',
    explainContent: DEALS_HELP,
  },
  'bizsuite.leads.count': {
    category: 'crm',
    kind: 'query_count',
    description: 'Count the leads or deals in the pipeline. Trigger on "how many leads".',
    permission: 'bizsuite.leads.read',
    navKey: 'leads',
    optionalSlots: [PERIOD_SLOT],
  },
  'bizsuite.contacts.search': {
    category: 'crm',
    kind: 'query_search',
    description: 'Find a contact or a company by name. Trigger on "find contact".',
    permission: 'bizsuite.contacts.read',
    navKey: 'contacts',
    requiredSlots: [QUERY_SLOT],
  },
  'bizsuite.pipeline.summary': {
    category: 'crm',
    kind: 'summarize',
    description: 'Count the open deals of the pipeline. Trigger on "how is the pipeline", "sales pipeline".',
    permission: 'bizsuite.deals.read',
    navKey: 'pipeline',
    optionalSlots: [PERIOD_SLOT],
  },
  'bizsuite.dashboard.queues': {
    category: 'sales',
    kind: 'summarize',
    description:
      'The open queues: quotes without reply, orders to confirm, purchase orders to receive, subscriptions due.',
    permission: 'bizsuite.dashboard.read',
    navKey: 'dashboard',
  },
})
