/*
 * Turns raw accounting reports into the values that fill the assistant's answers. Each function
 * takes one call's result and picks out figures, dates, money or a short list of names. Most are
 * plain field mappings; the others filter, rank or attach a currency first.
 */
import { isRecord } from '@velto/api-client/json'
import { type Answer, totalAndTop } from '../../../model/builders'
import type { AnswerParams, Money } from '../../../model/handler'
import { namedRows } from '../../../model/lists'
import { precisionOf } from '../../../model/money'
import {
  dateAt,
  figureAt,
  moneyAt,
  readArray,
  readItems,
  readNumber,
  readNumberAt,
  readRecords,
  readString,
} from '../../../model/readers'
import {
  firstNames,
  firstRowList,
  largestFirst,
  MAX_NAMES,
  nameIn,
  rowCount,
  rowNameOf,
  topNames,
} from '../../../model/rows'

export const profitAndLossAnswer: Answer = result => ({
  revenue: figureAt(result, 'totalRevenue'),
  expenses: figureAt(result, 'totalExpenses'),
  net: figureAt(result, 'netProfit'),
  from: figureAt(result, 'periodStart'),
  to: figureAt(result, 'periodEnd'),
})

/**
 * Ranks the centres by net profit before cutting to three, so the cut keeps the highest rather
 * than the first listed.
 */
export const costCentresAnswer: Answer = result => ({
  from: dateAt(result, 'from'),
  to: dateAt(result, 'to'),
  revenue: moneyAt(result, 'totals.revenue'),
  expenses: moneyAt(result, 'totals.expenses'),
  net: moneyAt(result, 'totals.netProfit'),
  top: topNames(
    largestFirst(readArray(result, 'centres'), centre => readNumber(centre, 'netProfit.amount')).slice(0, 3),
  ),
})

/** These reports give bare minor units, and their currency once. */
function inReportCurrency(report: unknown, amount: number | null): Money | null {
  const currency = readString(report, 'currency')
  // The test is against null, so an amount of 0 is still shown as money. Without a currency the
  // result is null.
  return currency && amount !== null ? { amount, currency, precision: precisionOf(report) } : null
}

export const chequesAnswer: Answer = result => ({
  count: readNumber(result, 'totalCount'),
  amount: inReportCurrency(result, readNumber(result, 'totalMinor')),
})

export const invoiceFiguresAnswer: Answer = result => ({
  owe: inReportCurrency(result, readNumberAt(result, 'customersOweMinor')),
  invoiced: inReportCurrency(result, readNumberAt(result, 'invoicedThisMonthMinor')),
  received: inReportCurrency(result, readNumberAt(result, 'receivedThisMonthMinor')),
})

/**
 * Names the rows that went against the budget, widest gap first. The absolute value makes a
 * variance of -500 rank above one of 300.
 */
export function budgetAnswer(result: unknown): AnswerParams {
  // Only an explicit false counts; a row without the flag is left out.
  const unfavourable = readRecords(result, 'rows').filter(row => row.favourable === false)
  return {
    from: readString(result, 'from'),
    to: readString(result, 'to'),
    netBudget: moneyAt(result, 'totals.net.budget'),
    netActual: moneyAt(result, 'totals.net.actual'),
    top: topNames(largestFirst(unfavourable, row => Math.abs(readNumber(row, 'variance.amount')))),
  }
}

export const cashFlowAnswer: Answer = result => ({
  opening: moneyAt(result, 'opening'),
  lowest: moneyAt(result, 'lowest.closing'),
  lowestDate: dateAt(result, 'lowest.start'),
  horizon: dateAt(result, 'horizon'),
})

export const itemsNamedBy =
  (field: string): Answer =>
  result => ({ total: rowCount(result), top: firstNames(readItems(result).map(row => nameIn(row, [field]))) })

export function locksAnswer(result: unknown): AnswerParams {
  // Each string value counts as a lock, and other values, null included, don't. `{ a:
  // '2024-01-31', b: null }` gives a total of 1, with the date itself as the name.
  const locks = Object.values(isRecord(result) ? result : {}).filter(value => typeof value === 'string')
  return { total: locks.length, top: { names: locks.slice(0, MAX_NAMES) } }
}

export const openReconciliationsAnswer: Answer = result =>
  namedRows(
    firstRowList(result).filter(row => isRecord(row) && row.completedAt == null),
    rowNameOf,
  )

export function renewalsAnswer(result: unknown): AnswerParams {
  // An amount is given only if there is no second total, because sums in different currencies
  // can't be added. The wrapper `{ sum }` gives `moneyAt` a field to read by path.
  const [sum, ...otherCurrencies] = readArray(result, 'totals')
  return {
    ...totalAndTop(result),
    amount: otherCurrencies.length === 0 ? moneyAt({ sum }, 'sum') : null,
    accepted: readNumber(result, 'answered.accepted'),
    declined: readNumber(result, 'answered.declined'),
  }
}
