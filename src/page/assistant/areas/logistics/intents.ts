import { defineIntents } from '../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { LOGISTICS_EXAMPLES } from './examples'
import { LOGISTICS_SCREENS } from './screens'

const INTENTS = defineIntents('logistics', LOGISTICS_EXAMPLES, {
  'logistics.shipments.open': {
    category: 'operations',
    kind: 'summarize',
    permission: 'logistics.dashboard.read',
    navKey: 'dashboard',
  },
  'logistics.routes.planToday': {
    category: 'operations',
    kind: 'action',
    permission: 'logistics.routes.update',
    alsoRequires: ['logistics.dispatch.read', 'logistics.routes.read'],
    risk: 'sensitive',
    navKey: 'routes',
    optionalSlots: [NAME_SLOT],
  },
  'logistics.settlements.settleWeek': {
    category: 'finance',
    kind: 'action',
    permission: 'logistics.settlements.create',
    alsoRequires: ['logistics.settlements.read', 'logistics.drivers.read'],
    risk: 'sensitive',
    navKey: 'settlements',
    optionalSlots: [NAME_SLOT],
  },
  'logistics.tracking.find': {
    category: 'operations',
    kind: 'query_search',
    permission: 'logistics.tracking.read',
    navKey: 'tracking',
    requiredSlots: [RECORD_SLOT],
  },
  'logistics.deliveries.today': {
    category: 'operations',
    kind: 'query_list',
    permission: 'logistics.deliveries.read',
    navKey: 'deliveries',
  },
  'logistics.invoices.overdue': {
    category: 'money',
    kind: 'query_list',
    permission: 'logistics.invoices.read',
    navKey: 'invoices',
    optionalSlots: [QUERY_SLOT],
  },
  'logistics.invoices.inBooks': {
    category: 'money',
    kind: 'query_search',
    permission: 'logistics.invoices.read',
    navKey: 'invoices',
  },
})

export const LOGISTICS = { ...INTENTS, ...LOGISTICS_SCREENS }
