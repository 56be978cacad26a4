import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { ACCOUNTING_REPORTS_EXAMPLES } from '../examples/reports'

export const ACCOUNTING_REPORTS = defineIntents('accounting', ACCOUNTING_REPORTS_EXAMPLES, {
  'accounting.pnl.summary': {
    category: 'reporting',
    kind: 'summarize',
    permission: 'accounting.reports.read',
    navKey: 'reports',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.costcentres.profit': {
    category: 'analysis',
    kind: 'summarize',
    permission: 'accounting.reports.read',
    navKey: 'cost-centres',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.reports.saved': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.reports.read',
    navKey: 'reports',
  },
  'accounting.kpis.scorecard': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.reports.read',
    navKey: 'reports',
  },
  'accounting.budgets.vsActual': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.budgets.read',
    navKey: 'budgets',
  },
  'accounting.cashflow.forecast': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.reports.read',
    navKey: 'reports',
  },
})
