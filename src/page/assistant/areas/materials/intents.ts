/*
 * Defines what the assistant can do with materials: list and count stock and items, explain
 * receiving, and start actions such as adjustments or transfers. Each entry states its kind, the
 * permission it needs and a navKey, and some ask for slots. The keys are the contract with the
 * rest of the area: the handlers are type-checked against them and the forms are built from them.
 * Screens are merged in at the end.
 */
import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUANTITY_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { MATERIALS_EXAMPLES } from './examples'
import { RECEIVING_HELP } from './help'
import { MATERIALS_SCREENS } from './screens'

/**
 * The five actions carry a risk and the other entries do not: receiving and transfers are 'write',
 * while creating items, adjusting stock and switching a warehouse are 'sensitive'. Required slots
 * mark what a request cannot do without. An adjustment needs both a record and a quantity,
 * receiving needs the record and may take a quantity, and a transfer asks for neither because it
 * just opens the form. materials.receiving.explain brings its own content and has no entry among
 * the handlers. The 30 days in the expiring description are fixed text that must agree with the
 * date its handler computes.
 */
const INTENTS = defineIntents('materials', MATERIALS_EXAMPLES, {
  'materials.stock.list': {
    category: 'inventory',
    kind: 'query_list',
    description: 'List the stock levels of the items. Trigger on "what is in stock", "stock levels".',
    permission: 'materials.stock.read',
    navKey: 'stock',
  },
  'materials.stock.low': {
    category: 'inventory',
    kind: 'query_list',
    description: 'The items at or under their reorder point. Trigger on "low stock", "what to reorder", "running out".',
    permission: 'materials.stock.read',
    navKey: 'stock',
  },
  'materials.stock.expiring': {
    category: 'inventory',
    kind: 'query_list',
    description: 'The stock batches that expire within 30 days. Trigger on "expiring stock", "use-by dates".',
    permission: 'materials.reports.read',
    navKey: 'stock',
  },
  'materials.items.count': {
    category: 'catalogue',
    kind: 'query_count',
    description: 'Count the items of the catalogue. Trigger on "how many items".',
    permission: 'materials.items.read',
    navKey: 'items',
  },
  'materials.items.search': {
    category: 'catalogue',
    kind: 'query_search',
    description:
      'Find what the company sells by name or code: products, services, hire types, hotel rooms and extras, freight rates.',
    permission: 'materials.items.read',
    navKey: 'items',
    requiredSlots: [QUERY_SLOT],
  },
  'materials.items.create': {
    category: 'catalogue',
    kind: 'action',
    description: 'Add one product or a list (code, name, category, unit) on a card, saved on Approve.',
    permission: 'materials.items.create',
    risk: 'sensitive',
    navKey: 'items',
  },
  'materials.valuation.summary': {
    category: 'analysis',
    kind: 'summarize',
    description: 'Summarise stock valuation and stock movement for a period. Trigger on "stock value".',
    permission: 'materials.dashboard.read',
    navKey: 'dashboard',
    optionalSlots: [PERIOD_SLOT],
  },
  'materials.receiving.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to receive stock against a purchase order. Answered without the server.',
    permission: 'materials.receiving.read',
    navKey: 'receiving',
    explainContent: RECEIVING_HELP,
  },
  'materials.receiving.create': {
    category: 'procurement',
    kind: 'action',
    description: 'Receive stock against a purchase order. Trigger on "receive the order".',
    permission: 'materials.receiving.create',
    risk: 'write',
    navKey: 'receiving',
    requiredSlots: [RECORD_SLOT],
    optionalSlots: [QUANTITY_SLOT],
  },
  'materials.adjustments.create': {
    category: 'inventory',
    kind: 'action',
    description:
      'Adjust a stock quantity after a count or a damage write-off. Always confirmed first. Trigger on "adjust stock".',
    permission: 'materials.adjustments.create',
    risk: 'sensitive',
    navKey: 'adjustments',
    requiredSlots: [RECORD_SLOT, QUANTITY_SLOT],
  },
  'materials.transfers.create': {
    category: 'inventory',
    kind: 'action',
    description:
      'Move stock between warehouses: opens the transfer form. Nothing moves until the person posts it. Trigger on "transfer stock".',
    permission: 'materials.transfers.create',
    risk: 'write',
    navKey: 'transfers',
  },
  'materials.transfers.list': {
    category: 'inventory',
    kind: 'query_list',
    description: 'The stock moves between warehouses. Trigger on "stock transfers".',
    permission: 'materials.transfers.read',
    navKey: 'transfers',
  },
  'materials.labels.missingBarcodes': {
    category: 'inventory',
    kind: 'query_list',
    description:
      'List what was received in the last 30 days without a barcode of its own, whose labels print the product code instead; printing is not recorded.',
    permission: 'materials.items.read',
    navKey: 'receiving',
  },
  'materials.warehouses.setActive': {
    category: 'stock',
    kind: 'action',
    description: 'Close or reopen a warehouse, on a card; its records stay.',
    permission: 'materials.warehouses.update',
    risk: 'sensitive',
    navKey: 'warehouses',
  },
})

/**
 * Handlers and forms use this merged map, so a screen added to MATERIALS_SCREENS becomes part of
 * the type the handlers are checked against. On a shared key the screen would replace the intent;
 * the "materials.screen." prefix prevents that.
 */
export const MATERIALS = { ...INTENTS, ...MATERIALS_SCREENS }
