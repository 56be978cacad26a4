import { defineIntents } from '../../model/define-intents'
import { AMOUNT_SLOT, PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { POS_EXAMPLES } from './examples'
import { POS_SCREENS } from './screens'

const INTENTS = defineIntents('pos', POS_EXAMPLES, {
  'pos.sales.list': {
    category: 'sales',
    kind: 'query_list',
    permission: 'pos.sales.read',
    navKey: 'sales',
    optionalSlots: [PERIOD_SLOT, QUERY_SLOT],
  },
  'pos.sales.count': {
    category: 'sales',
    kind: 'query_count',
    permission: 'pos.sales.read',
    navKey: 'sales',
    optionalSlots: [PERIOD_SLOT],
  },
  'pos.sales.summary': {
    category: 'reporting',
    kind: 'summarize',
    permission: 'pos.reports.read',
    navKey: 'reports',
    optionalSlots: [PERIOD_SLOT],
  },
  'pos.sales.create': {
    category: 'sales',
    kind: 'action',
    permission: 'pos.sales.create',
    risk: 'write',
    navKey: 'terminal',
    optionalSlots: [AMOUNT_SLOT],
  },
  'pos.products.search': {
    category: 'catalogue',
    kind: 'query_search',
    permission: 'pos.products.read',
    navKey: 'products',
    requiredSlots: [QUERY_SLOT],
  },
  'pos.products.import': {
    category: 'catalogue',
    kind: 'action',
    permission: 'pos.products.create',
    risk: 'write',
    navKey: 'products',
  },
  'pos.products.create': {
    category: 'catalogue',
    kind: 'action',
    permission: 'pos.products.create',
    risk: 'sensitive',
    navKey: 'products',
  },
  'pos.terminal.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'pos.sales.create',
    navKey: 'terminal',
  },
  'pos.returns.create': {
    category: 'sales',
    kind: 'action',
    permission: 'pos.returns.create',
    risk: 'sensitive',
    navKey: 'returns',
    requiredSlots: [RECORD_SLOT],
  },
  'pos.returns.list': {
    category: 'sales',
    kind: 'query_list',
    permission: 'pos.returns.read',
    navKey: 'returns',
  },
  'pos.categories.create': {
    category: 'catalogue',
    kind: 'action',
    permission: 'pos.products.create',
    risk: 'sensitive',
    navKey: 'categories',
  },
  'pos.giftcards.balance': {
    category: 'sales',
    kind: 'summarize',
    permission: 'pos.sales.create',
    navKey: 'gift-cards',
  },
  'pos.takings.today': {
    category: 'sales',
    kind: 'summarize',
    permission: 'pos.dashboard.read',
    navKey: 'dashboard',
  },
  'pos.sync.waiting': {
    category: 'sales',
    kind: 'summarize',
    permission: 'pos.registers.read',
    navKey: 'registers',
  },
  'pos.shifts.open': {
    category: 'screen',
    kind: 'query_list',
    permission: 'pos.cash-sessions.read',
    navKey: 'shifts',
  },
})

export const POS = { ...INTENTS, ...POS_SCREENS }
