/*
 * Declares the reporting intents: profit and loss, profit per cost centre, saved reports, KPIs,
 * budgets and the cash forecast. All of them read, as a 'summarize' or a 'query_list'. The map is
 * merged into ACCOUNTING.
 */
import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { ACCOUNTING_REPORTS_EXAMPLES } from '../examples/reports'

/**
 * Only the two profit summaries accept a period; the others describe a fixed span, such as 13
 * weeks or the current month, or none. Budgets need budgets.read, the rest reports.read. The
 * answer tests show the ranking: variances 400, -900 and a favourable 999 give -900, then 400, so
 * size counts rather than sign and favourable rows drop out.
 */
export const ACCOUNTING_REPORTS = defineIntents('accounting', ACCOUNTING_REPORTS_EXAMPLES, {
  'accounting.pnl.summary': {
    category: 'reporting',
    kind: 'summarize',
    description:
      'Give revenue, expenses and net profit for a period. Trigger on "profit and loss", "did we make a profit".',
    permission: 'accounting.reports.read',
    navKey: 'reports',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.costcentres.profit': {
    category: 'analysis',
    kind: 'summarize',
    description: 'Profit per branch or cost centre over a period, the current month by default.',
    permission: 'accounting.reports.read',
    navKey: 'cost-centres',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.reports.saved': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Saved reports whose scheduled mailing is due. Reads only: a person sends them. Trigger on "scheduled reports".',
    permission: 'accounting.reports.read',
    navKey: 'reports',
  },
  'accounting.kpis.scorecard': {
    category: 'finance',
    kind: 'query_list',
    description:
      'The KPIs of the current month that miss their target. Read only. Trigger on "scorecard", "off target".',
    permission: 'accounting.reports.read',
    navKey: 'reports',
  },
  'accounting.budgets.vsActual': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Budget against actual per account: income, expenses, net and the worst overruns. Trigger on "budget vs actual", "over budget", "variance".',
    permission: 'accounting.budgets.read',
    navKey: 'budgets',
  },
  'accounting.cashflow.forecast': {
    category: 'finance',
    kind: 'query_list',
    description:
      'The cash forecast over 13 weeks, from open invoices, bills and uncleared cheques. Trigger on "cash forecast", "will we run short", "cash flow".',
    permission: 'accounting.reports.read',
    navKey: 'reports',
  },
})
