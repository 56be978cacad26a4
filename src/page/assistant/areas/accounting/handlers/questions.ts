/*
 * Maps accounting questions to the reads that answer them. Each entry pairs an intent id with a
 * handler made from a read key and, mostly, a function that builds the arguments of that read.
 * `countHandler`, `listHandler` and `screenHandler` entries need no answer function, while
 * `callHandler` entries name one that turns the result into answer parameters. The larger answer
 * functions are imported, and simple ones are made on the spot with `entriesAt` or `itemsNamedBy`.
 */
import {
  callHandler,
  countHandler,
  emptyQuery,
  entriesAt,
  listHandler,
  noArgs,
  searchQuery,
} from '../../../model/builders'
import { todayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import { readAt, readString } from '../../../model/readers'
import { periodOrMonthToDate, periodOrToday } from '../../../model/slot-readers'
import type { ACCOUNTING } from '../intents'
import {
  budgetAnswer,
  cashFlowAnswer,
  chequesAnswer,
  costCentresAnswer,
  invoiceFiguresAnswer,
  itemsNamedBy,
  locksAnswer,
  openReconciliationsAnswer,
  profitAndLossAnswer,
  renewalsAnswer,
} from './answers'
import { overdueAnswer } from './overdue'

/**
 * The intent id and the read key are separate names, even where they look alike. Some intents
 * share a read and differ only in the part they take: `accountingAcct.recurring.list` supplies
 * `runs` for what is due and `templates` for the schedule, and
 * `accountingAcct.capitalise.overview` supplies `spreads` and `suggested`. A change to the shape
 * of such a result therefore touches two answers. Argument builders return the list of arguments,
 * so a single query object stands inside an array. The fixed filters, such as `held` or `open`,
 * decide which rows an answer can speak of, and a `pageSize` limits how many are asked for.
 */
export const ACCOUNTING_QUESTIONS = {
  'accounting.invoices.list': countHandler('accounting.invoices.list', emptyQuery),
  'accounting.invoices.count': countHandler('accounting.invoices.list', emptyQuery),
  'accounting.customers.search': countHandler('accounting.customers.list', searchQuery),
  'accounting.vendors.search': listHandler('accounting.vendors.list', searchQuery),
  'accounting.payroll.remap': listHandler('accountingPayrollRemap.payrollRemap.preview', emptyQuery),
  'accounting.bills.review': listHandler('accountingAcct.billInbox.list', emptyQuery),
  'accounting.entries.prepared': listHandler('accountingAcct.preparedEntries.list', () => [
    { status: 'open', pageSize: 50 },
  ]),
  'accounting.billable.open': listHandler('accountingAcct.billableCosts.list', () => [{ status: 'open' }]),
  'accounting.quotes.progress': listHandler('accountingAcct.quoteProgress.open', noArgs),
  'accounting.latefees.ready': listHandler('accountingAcct.lateFees.list', () => [{ status: 'held', pageSize: 50 }]),
  'accounting.reminders.ready': listHandler('accountingAcct.invoiceReminders.list', () => [
    { status: 'held', pageSize: 50 },
  ]),
  'accounting.workflows.fired': listHandler('accountingAcct.workflows.runs', () => [{ days: 7, pageSize: 50 }]),
  'accounting.chart.cleanup': listHandler('accounting.accounts.tree', noArgs),
  'accounting.payables.batch': listHandler('accounting.bills.list', () => [
    { pageSize: 100, filters: { outstanding: true } },
  ]),
  'accounting.transfers.list': listHandler('accounting.bankTransfers.list', () => [{ pageSize: 50 }]),
  'accounting.pnl.summary': callHandler(
    'accounting.reports.profitAndLoss',
    (slots, context) => {
      // This report takes its dates as two separate arguments, `from` before `to`, so the period
      // is unpacked here. The cost-centre read below takes its period whole, as one argument, and
      // the two forms can't be swapped. The fallback differs as well: a profit question without a
      // period uses `periodOrToday`, a cost-centre question `periodOrMonthToDate`.
      const { from, to } = periodOrToday(slots, context)
      return [from, to]
    },
    profitAndLossAnswer,
  ),
  'accounting.costcentres.profit': callHandler(
    'accounting.costCentres.profit',
    (slots, context) => [periodOrMonthToDate(slots, context)],
    costCentresAnswer,
  ),
  'accounting.cheques.maturity': callHandler('accounting.cheques.maturity', emptyQuery, chequesAnswer),
  'accounting.reports.saved': callHandler(
    'accountingAcct.savedReports.list',
    noArgs,
    entriesAt('reports', report => readAt(report, 'dueFor') !== null),
  ),
  'accounting.kpis.scorecard': callHandler(
    'accountingAcct.kpis.scorecard',
    () => [{ period: 'thisMonth' }],
    entriesAt('kpis', kpi => readString(kpi, 'status') === 'missed'),
  ),
  'accounting.recurring.due': callHandler('accountingAcct.recurring.list', noArgs, entriesAt('runs')),
  'accounting.recurring.schedule': callHandler('accountingAcct.recurring.list', noArgs, entriesAt('templates')),
  'accounting.revenue.deferred': callHandler('accountingAcct.revenueRecognition.overview', noArgs, entriesAt('active')),
  'accounting.prepaid.running': callHandler('accountingAcct.capitalise.overview', noArgs, entriesAt('spreads')),
  'accounting.capitalise.suggestions': callHandler(
    'accountingAcct.capitalise.overview',
    noArgs,
    entriesAt('suggested'),
  ),
  'accounting.budgets.vsActual': callHandler('accountingAcct.budgetTools.vsActual', () => ['current'], budgetAnswer),
  'accounting.cashflow.forecast': callHandler(
    'accountingAcct.cashFlow.forecast',
    () => [{ by: 'week' }],
    cashFlowAnswer,
  ),
  'accounting.invoices.figures': callHandler('accounting.dashboard.invoiceFigures', noArgs, invoiceFiguresAnswer),
  'accounting.mileage.open': callHandler(
    'accountingAcct.mileage.trips',
    () => [{ status: 'logged' }],
    itemsNamedBy('purpose'),
  ),
  'accounting.expenseReceipts.held': callHandler(
    'accountingAcct.expenseReceipts.list',
    () => [{ status: 'held' }],
    itemsNamedBy('fileName'),
  ),
  'accounting.locks.status': callHandler('accounting.periods.locks', noArgs, locksAnswer),
  'accounting.reconciliation.open': callHandler(
    'accounting.reconciliation.list',
    () => [{ pageSize: 50 }],
    openReconciliationsAnswer,
  ),
  'accounting.renewals.upcoming': callHandler(
    'recurring.contracts.renewals',
    (_, context) => [todayOf(context), 30],
    renewalsAnswer,
  ),

  'accounting.screen.receipts': screenHandler('accounting.receipts.list'),
  'accounting.screen.recurringPlans': screenHandler('recurring.plans.list', { search: 'search' }),
  'accounting.receivables.overdue': callHandler('accounting.reports.arAgeing', emptyQuery, overdueAnswer),
  'accounting.payables.overdue': callHandler('accounting.reports.apAgeing', emptyQuery, overdueAnswer),
} satisfies SomeHandlersOf<typeof ACCOUNTING>
