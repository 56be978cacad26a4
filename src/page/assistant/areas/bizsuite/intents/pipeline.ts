import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, STATUS_SLOT } from '../../../model/slots'
import { BIZSUITE_PIPELINE_EXAMPLES } from '../examples/pipeline'

export const BIZSUITE_PIPELINE = defineIntents('bizsuite', BIZSUITE_PIPELINE_EXAMPLES, {
  'bizsuite.deals.list': {
    category: 'crm',
    kind: 'query_list',
    permission: 'bizsuite.deals.read',
    navKey: 'deals',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'bizsuite.deals.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'bizsuite.deals.read',
    navKey: 'pipeline',
  },
  'bizsuite.leads.count': {
    category: 'crm',
    kind: 'query_count',
    permission: 'bizsuite.leads.read',
    navKey: 'leads',
    optionalSlots: [PERIOD_SLOT],
  },
  'bizsuite.contacts.search': {
    category: 'crm',
    kind: 'query_search',
    permission: 'bizsuite.contacts.read',
    navKey: 'contacts',
    requiredSlots: [QUERY_SLOT],
  },
  'bizsuite.pipeline.summary': {
    category: 'crm',
    kind: 'summarize',
    permission: 'bizsuite.deals.read',
    navKey: 'pipeline',
    optionalSlots: [PERIOD_SLOT],
  },
  'bizsuite.dashboard.queues': {
    category: 'sales',
    kind: 'summarize',
    permission: 'bizsuite.dashboard.read',
    navKey: 'dashboard',
  },
})
