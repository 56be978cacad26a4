import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT, STATUS_SLOT } from '../../model/slots'
import { MANUFACTURING_EXAMPLES } from './examples'
import { MANUFACTURING_SCREENS } from './screens'

const INTENTS = defineIntents('manufacturing', MANUFACTURING_EXAMPLES, {
  'manufacturing.workorders.list': {
    category: 'production',
    kind: 'query_list',
    permission: 'manufacturing.workorders.read',
    navKey: 'work-orders',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'manufacturing.workorders.count': {
    category: 'production',
    kind: 'query_count',
    permission: 'manufacturing.workorders.read',
    navKey: 'work-orders',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'manufacturing.workorders.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'manufacturing.workorders.read',
    navKey: 'work-orders',
  },
  'manufacturing.workorders.start': {
    category: 'production',
    kind: 'action',
    permission: 'manufacturing.workorders.create',
    risk: 'write',
    navKey: 'work-orders',
    requiredSlots: [QUERY_SLOT],
  },
  'manufacturing.bom.search': {
    category: 'engineering',
    kind: 'query_search',
    permission: 'manufacturing.bom.read',
    navKey: 'bom',
    requiredSlots: [QUERY_SLOT],
  },
  'manufacturing.bom.retire': {
    category: 'production',
    kind: 'action',
    permission: 'manufacturing.bom.create',
    risk: 'sensitive',
    navKey: 'bom',
  },
  'manufacturing.production.summary': {
    category: 'analysis',
    kind: 'summarize',
    permission: 'manufacturing.dashboard.read',
    navKey: 'dashboard',
    optionalSlots: [PERIOD_SLOT],
  },
  'manufacturing.scrap.report': {
    category: 'quality',
    kind: 'action',
    permission: 'manufacturing.scrap.create',
    risk: 'sensitive',
    navKey: 'scrap',
    requiredSlots: [RECORD_SLOT],
  },
  'manufacturing.scrap.list': {
    category: 'quality',
    kind: 'query_list',
    permission: 'manufacturing.scrap.read',
    navKey: 'scrap',
  },
  'manufacturing.planning.shortages': {
    category: 'planning',
    kind: 'summarize',
    permission: 'manufacturing.planning.read',
    navKey: 'production-plan',
  },
  'manufacturing.planning.createWorkOrders': {
    category: 'planning',
    kind: 'action',
    permission: 'manufacturing.workorders.create',
    alsoRequires: ['manufacturing.planning.read'],
    risk: 'sensitive',
    navKey: 'production-plan',
    optionalSlots: [RECORD_SLOT],
  },
  'manufacturing.shopfloor.summary': {
    category: 'production',
    kind: 'summarize',
    permission: 'manufacturing.shopfloor.read',
    navKey: 'shop-floor',
  },
  'manufacturing.schedule.behind': {
    category: 'production',
    kind: 'summarize',
    permission: 'manufacturing.dashboard.read',
    navKey: 'work-orders',
  },
})

export const MANUFACTURING = { ...INTENTS, ...MANUFACTURING_SCREENS }
