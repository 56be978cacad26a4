/*
 * Declares the intents on fixed assets and prepaid expenses: what each is for, which permission it
 * needs and where it leads. The ids are the keys under which the handlers are registered, so the
 * two must change together.
 */
import { defineIntents } from '../../../model/define-intents'
import { ACCOUNTING_ASSETS_EXAMPLES } from '../examples/assets'

/**
 * The catch-up needs `accounting.periods.read` besides its update permission, because its handler
 * finds the open period and the checklist before it plans anything.
 * `accounting.depreciation.behind` asks for that same period permission, as its handler reads
 * nothing else.
 */
export const ACCOUNTING_ASSETS = defineIntents('accounting', ACCOUNTING_ASSETS_EXAMPLES, {
  'accounting.prepaid.running': {
    category: 'finance',
    kind: 'query_list',
    description: 'Prepaid expenses being spread monthly, with what remains of each. Read only.',
    permission: 'accounting.assets.read',
    navKey: 'fixed-assets',
  },
  'accounting.depreciation.catchUp': {
    category: 'finance',
    kind: 'action',
    description:
      'Post the missing depreciation of the most-behind asset up to the open period, every month or none. Always confirmed, with the asset shown first.',
    permission: 'accounting.assets.update',
    alsoRequires: ['accounting.periods.read'],
    risk: 'sensitive',
    navKey: 'fixed-assets',
  },
  'accounting.depreciation.behind': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Fixed assets whose depreciation trails the open period, with the months missing. Reads only. Trigger on "depreciation behind".',
    permission: 'accounting.periods.read',
    navKey: 'fixed-assets',
  },
  'accounting.capitalise.suggestions': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Bill lines above the thresholds, proposed as fixed assets or prepaid spreads. Reads only and posts nothing. Trigger on "should we capitalise".',
    permission: 'accounting.assets.read',
    navKey: 'fixed-assets',
  },
})
