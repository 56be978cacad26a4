import { defineIntents } from '../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { LOGISTICS_EXAMPLES } from './examples'
import { LOGISTICS_SCREENS } from './screens'

const INTENTS = defineIntents('logistics', LOGISTICS_EXAMPLES, {
  'logistics.shipments.open': {
    category: 'operations',
    kind: 'summarize',
    description:
      'Count the open shipments: active, late, with an exception, needing attention. Trigger on "open shipments".',
    permission: 'logistics.dashboard.read',
    navKey: 'dashboard',
  },
  'logistics.routes.planToday': {
    category: 'operations',
    kind: 'action',
    description:
      "Put one named driver's stops of today in the suggested order, nearest stop next. Always confirmed, with each stop shown. Releases nothing.",
    permission: 'logistics.routes.update',
    alsoRequires: ['logistics.dispatch.read', 'logistics.routes.read'],
    risk: 'sensitive',
    navKey: 'routes',
    optionalSlots: [NAME_SLOT],
  },
  'logistics.settlements.settleWeek': {
    category: 'finance',
    kind: 'action',
    description:
      "Settle last week for one named driver: deliveries, earnings under the driver's rule, cash taken. Always confirmed and shown first.",
    permission: 'logistics.settlements.create',
    alsoRequires: ['logistics.settlements.read', 'logistics.drivers.read'],
    risk: 'sensitive',
    navKey: 'settlements',
    optionalSlots: [NAME_SLOT],
  },
  'logistics.tracking.find': {
    category: 'operations',
    kind: 'query_search',
    description: 'Where a shipment is, by its number. Trigger on "track shipment", "where is".',
    permission: 'logistics.tracking.read',
    navKey: 'tracking',
    requiredSlots: [RECORD_SLOT],
  },
  'logistics.deliveries.today': {
    category: 'operations',
    kind: 'query_list',
    description:
      'The shipments that are out for delivery on the board. Trigger on "today\'s deliveries", "out for delivery".',
    permission: 'logistics.deliveries.read',
    navKey: 'deliveries',
  },
  'logistics.invoices.overdue': {
    category: 'money',
    kind: 'query_list',
    description: 'The freight invoices that are overdue, with their customers; nothing is changed.',
    permission: 'logistics.invoices.read',
    navKey: 'invoices',
    optionalSlots: [QUERY_SLOT],
  },
  'logistics.invoices.inBooks': {
    category: 'money',
    kind: 'query_search',
    description:
      'Whether one freight invoice, named by its number, is in the books of Accounting, and under which journal entry.',
    permission: 'logistics.invoices.read',
    navKey: 'invoices',
  },
})

export const LOGISTICS = { ...INTENTS, ...LOGISTICS_SCREENS }
