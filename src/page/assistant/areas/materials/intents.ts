import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUANTITY_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { MATERIALS_EXAMPLES } from './examples'
import { MATERIALS_SCREENS } from './screens'

const INTENTS = defineIntents('materials', MATERIALS_EXAMPLES, {
  'materials.stock.list': {
    category: 'inventory',
    kind: 'query_list',
    permission: 'materials.stock.read',
    navKey: 'stock',
  },
  'materials.stock.low': {
    category: 'inventory',
    kind: 'query_list',
    permission: 'materials.stock.read',
    navKey: 'stock',
  },
  'materials.stock.expiring': {
    category: 'inventory',
    kind: 'query_list',
    permission: 'materials.reports.read',
    navKey: 'stock',
  },
  'materials.items.count': {
    category: 'catalogue',
    kind: 'query_count',
    permission: 'materials.items.read',
    navKey: 'items',
  },
  'materials.items.search': {
    category: 'catalogue',
    kind: 'query_search',
    permission: 'materials.items.read',
    navKey: 'items',
    requiredSlots: [QUERY_SLOT],
  },
  'materials.items.create': {
    category: 'catalogue',
    kind: 'action',
    permission: 'materials.items.create',
    risk: 'sensitive',
    navKey: 'items',
  },
  'materials.valuation.summary': {
    category: 'analysis',
    kind: 'summarize',
    permission: 'materials.dashboard.read',
    navKey: 'dashboard',
    optionalSlots: [PERIOD_SLOT],
  },
  'materials.receiving.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'materials.receiving.read',
    navKey: 'receiving',
  },
  'materials.receiving.create': {
    category: 'procurement',
    kind: 'action',
    permission: 'materials.receiving.create',
    risk: 'write',
    navKey: 'receiving',
    requiredSlots: [RECORD_SLOT],
    optionalSlots: [QUANTITY_SLOT],
  },
  'materials.adjustments.create': {
    category: 'inventory',
    kind: 'action',
    permission: 'materials.adjustments.create',
    risk: 'sensitive',
    navKey: 'adjustments',
    requiredSlots: [RECORD_SLOT, QUANTITY_SLOT],
  },
  'materials.transfers.create': {
    category: 'inventory',
    kind: 'action',
    permission: 'materials.transfers.create',
    risk: 'write',
    navKey: 'transfers',
  },
  'materials.transfers.list': {
    category: 'inventory',
    kind: 'query_list',
    permission: 'materials.transfers.read',
    navKey: 'transfers',
  },
  'materials.labels.missingBarcodes': {
    category: 'inventory',
    kind: 'query_list',
    permission: 'materials.items.read',
    navKey: 'receiving',
  },
  'materials.warehouses.setActive': {
    category: 'stock',
    kind: 'action',
    permission: 'materials.warehouses.update',
    risk: 'sensitive',
    navKey: 'warehouses',
  },
})

export const MATERIALS = { ...INTENTS, ...MATERIALS_SCREENS }
