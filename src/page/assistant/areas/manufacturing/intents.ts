/*
 * Declares what the assistant can be asked or told to do in manufacturing: the category, kind,
 * permission, risk and slots of each intent. Questions and explanations ask for a read permission,
 * while the four actions ask for a create permission and state a risk. The key of an intent is
 * also the key of its handler, and the explain intent carries its text instead. The screens are
 * merged in at the end, and the handlers and forms are built on the merged object.
 */
import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT, STATUS_SLOT } from '../../model/slots'
import { MANUFACTURING_EXAMPLES } from './examples'
import { WORKORDERS_HELP } from './help'
import { MANUFACTURING_SCREENS } from './screens'

/**
 * Starting a work order has the risk 'write'; retiring a recipe, reporting scrap and drafting work
 * orders from the plan are 'sensitive'. The drafting intent also requires
 * 'manufacturing.planning.read', because its handler reads the production plan before anything is
 * created. Its record slot is optional since that handler can also find the order number in the
 * sentence. Retiring a recipe has no slots, as the recipe is picked on its card. The permission
 * and the navKey can belong to different pages: the schedule question needs the dashboard
 * permission but points to 'work-orders'.
 */
const INTENTS = defineIntents('manufacturing', MANUFACTURING_EXAMPLES, {
  'manufacturing.workorders.list': {
    category: 'production',
    kind: 'query_list',
    description: 'List work orders, for a period or a status. Trigger on "show work orders".',
    permission: 'manufacturing.workorders.read',
    navKey: 'work-orders',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'manufacturing.workorders.count': {
    category: 'production',
    kind: 'query_count',
    description: 'Count work orders, for a period or a status. Trigger on "how many work orders".',
    permission: 'manufacturing.workorders.read',
    navKey: 'work-orders',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'manufacturing.workorders.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to start a work order. Answered without the server.',
    permission: 'manufacturing.workorders.read',
    navKey: 'work-orders',
    explainContent: WORKORDERS_HELP,
  },
  'manufacturing.workorders.start': {
    category: 'production',
    kind: 'action',
    description: 'Start a work order on the shop floor. Trigger on "start work order".',
    permission: 'manufacturing.workorders.create',
    risk: 'write',
    navKey: 'work-orders',
    requiredSlots: [QUERY_SLOT],
  },
  'manufacturing.bom.search': {
    category: 'engineering',
    kind: 'query_search',
    description: 'Find a bill of materials or a routing by product. Trigger on "bill of materials for".',
    permission: 'manufacturing.bom.read',
    navKey: 'bom',
    requiredSlots: [QUERY_SLOT],
  },
  'manufacturing.bom.retire': {
    category: 'production',
    kind: 'action',
    description: 'Take one recipe (bill of materials) out of use, on a card; it cannot be put back.',
    permission: 'manufacturing.bom.create',
    risk: 'sensitive',
    navKey: 'bom',
  },
  'manufacturing.production.summary': {
    category: 'analysis',
    kind: 'summarize',
    description: 'Summarise production output and the scrap rate for a period. Trigger on "production this week".',
    permission: 'manufacturing.dashboard.read',
    navKey: 'dashboard',
    optionalSlots: [PERIOD_SLOT],
  },
  'manufacturing.scrap.report': {
    category: 'quality',
    kind: 'action',
    description:
      'Record scrapped or rejected output against a work order. Always confirmed first. Trigger on "report scrap".',
    permission: 'manufacturing.scrap.create',
    risk: 'sensitive',
    navKey: 'scrap',
    requiredSlots: [RECORD_SLOT],
  },
  'manufacturing.scrap.list': {
    category: 'quality',
    kind: 'query_list',
    description: 'The scrap booked against work orders. Trigger on "scrap records", "what was scrapped".',
    permission: 'manufacturing.scrap.read',
    navKey: 'scrap',
  },
  'manufacturing.planning.shortages': {
    category: 'planning',
    kind: 'summarize',
    description: 'Name the components that are short for the production plan. Trigger on "what are we short of".',
    permission: 'manufacturing.planning.read',
    navKey: 'production-plan',
  },
  'manufacturing.planning.createWorkOrders': {
    category: 'planning',
    kind: 'action',
    description:
      'Draft the work orders that one sales order, found by its number, still needs. Shows each product first and is always confirmed.',
    permission: 'manufacturing.workorders.create',
    alsoRequires: ['manufacturing.planning.read'],
    risk: 'sensitive',
    navKey: 'production-plan',
    optionalSlots: [RECORD_SLOT],
  },
  'manufacturing.shopfloor.summary': {
    category: 'production',
    kind: 'summarize',
    description:
      'Today\'s shop floor: started, reported, finished, running, paused, scrap. Trigger on "shop floor today".',
    permission: 'manufacturing.shopfloor.read',
    navKey: 'shop-floor',
  },
  'manufacturing.schedule.behind': {
    category: 'production',
    kind: 'summarize',
    description:
      'Today\'s planned and posted batches, and older batches still unposted. Trigger on "behind schedule", "unposted batches".',
    permission: 'manufacturing.dashboard.read',
    navKey: 'work-orders',
  },
})

/**
 * The screens are spread last, so a screen with the same key as an intent would replace it without
 * an error. MANUFACTURING_HANDLERS is checked against this object and MANUFACTURING_FORMS is
 * defined on it, so a renamed key has to change in those places too.
 */
export const MANUFACTURING = { ...INTENTS, ...MANUFACTURING_SCREENS }
