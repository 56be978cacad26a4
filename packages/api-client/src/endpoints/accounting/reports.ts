/*
 * Builds the calls for the accounting dashboard and reports, all of them reads. Reports with a few
 * fixed parameters take them by position and name them in the query, while the ageing reports take
 * a request object that goes through toQuery.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import type { Id } from '../path'
import { verbs } from '../verbs'

export function accountingReportsEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  return {
    dashboard: {
      summary: (asOf?: string) => get('/accounting/dashboard/summary', { asOf }),
      // A missing or empty date leaves out the whole query here, whereas summary hands over an
      // object whose asOf may be undefined.
      invoiceFigures: (asOf?: string) => get('/accounting/dashboard/invoice-figures', asOf ? { asOf } : undefined),
    },
    reports: {
      trialBalance: (asOf?: string, costCentreId?: Id) =>
        get('/accounting/reports/trial-balance', { asOf, costCentreId }),
      profitAndLoss: (periodStart?: string, periodEnd?: string, costCentreId?: Id) =>
        get('/accounting/reports/profit-and-loss', { periodStart, periodEnd, costCentreId }),
      balanceSheet: (asOf?: string) => get('/accounting/reports/balance-sheet', { asOf }),
      taxReturn: (periodStart?: string, periodEnd?: string) =>
        get('/accounting/reports/tax-return', { periodStart, periodEnd }),
      statementOfActivities: (periodStart?: string, periodEnd?: string) =>
        get('/accounting/reports/statement-of-activities', { periodStart, periodEnd }),
      fundBalances: (asOf?: string) => get('/accounting/reports/fund-balances', { asOf }),
      arAgeing: (request: object = {}) => get('/accounting/reports/ar-ageing', toQuery(request)),
      // Has no default, unlike the ageing calls around it, so the caller must pass a request.
      ageingReconciliation: (request: object) => get('/accounting/reports/ageing-reconciliation', toQuery(request)),
      apAgeing: (request: object = {}) => get('/accounting/reports/ap-ageing', toQuery(request)),
      // Shares its path with trialBalance. The locale comes before the cost centre, so the
      // arguments of trialBalance can't be passed on by position.
      trialBalanceCsv: (asOf?: string, locale?: string, costCentreId?: Id) =>
        get<Blob>('/accounting/reports/trial-balance', { asOf, format: 'csv', locale, costCentreId }, { binary: true }),
    },
  }
}
