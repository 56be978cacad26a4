import { defineIntents } from '../../../model/define-intents'
import { ACCOUNTING_ASSETS_EXAMPLES } from '../examples/assets'

export const ACCOUNTING_ASSETS = defineIntents('accounting', ACCOUNTING_ASSETS_EXAMPLES, {
  'accounting.prepaid.running': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.assets.read',
    navKey: 'fixed-assets',
  },
  'accounting.depreciation.catchUp': {
    category: 'finance',
    kind: 'action',
    permission: 'accounting.assets.update',
    alsoRequires: ['accounting.periods.read'],
    risk: 'sensitive',
    navKey: 'fixed-assets',
  },
  'accounting.depreciation.behind': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.periods.read',
    navKey: 'fixed-assets',
  },
  'accounting.capitalise.suggestions': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.assets.read',
    navKey: 'fixed-assets',
  },
})
