/*
 * Answers how employees' payroll is split over projects and funds in one month. `splitQuery`
 * builds the month and an optional employee from the slots, and `splitLine` turns each employee in
 * the result into one line of text.
 */
import { wholeCharacters } from '@velto/core/cut-text'
import { type ArgsBuilder, callHandler } from '../../../model/builders'
import { dayPlusDays, todayOf } from '../../../model/days'
import { namedRows } from '../../../model/lists'
import { readArray, readNumber, readOrDash, readString } from '../../../model/readers'
import { periodStart, slotOf } from '../../../model/slot-readers'

const monthOf = (day: string) => day.slice(0, 7)

/** Last month unless another is named: this month's payroll has rarely run yet. */
const splitQuery: ArgsBuilder = (slots, context) => {
  // The day before the first of this month always falls in last month: 2025-03-14 gives
  // 2025-03-01, then 2025-02-28, then `2025-02`.
  const month = monthOf(periodStart(slots) ?? dayPlusDays(`${monthOf(todayOf(context))}-01`, -1))
  const employee = wholeCharacters(slotOf(slots, 'person')?.text.trim() ?? '', 80)
  // Spreading an empty string adds no key, so `employee` is left out when nobody is named.
  return [{ month, ...(employee && { employee }) }]
}

function splitLine(employee: unknown): string {
  const totalWeight = readNumber(employee, 'totalWeight')
  const portions = readArray(employee, 'portions').map(portion => {
    // Scaling by 1000 and dividing by 10 keeps one decimal: weight 1 of 3 gives 333, then 33.3%.
    // Rounded shares may not add up to 100, and a total weight of 0 gives 0%.
    const share = totalWeight > 0 ? Math.round((readNumber(portion, 'weight') * 1000) / totalWeight) / 10 : 0
    return `${readString(portion, 'projectName') || readOrDash(portion, 'fundCode')} ${share}%`
  })
  return wholeCharacters(`${readString(employee, 'name')}: ${portions.join(', ')}`, 160)
}

export const payrollSplit = callHandler('accounting.funds.payrollSplit', splitQuery, result => ({
  ...namedRows(readArray(result, 'employees'), splitLine),
  run: readOrDash(result, 'run.reference'),
}))
