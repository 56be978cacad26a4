/*
 * Condenses the day-plan result into the six values its answer shows: list lengths, one title, a
 * sum of minutes and two ready-made totals.
 */
import type { Answer } from '../../../model/builders'
import { readArray, readNumber, readOrDash } from '../../../model/readers'
import { sumOf } from '../../../model/rows'

/**
 * Gaps of 30 and 45 minutes give a free value of 75.
 */
export const dayPlanAnswer: Answer = result => ({
  today: readArray(result, 'todayPlan.items').length,
  due: readArray(result, 'todayPlan.due').length,
  next: readOrDash(result, 'next.title'),
  free: sumOf(readArray(result, 'todayPlan.gaps'), 'minutes'),
  overdue: readNumber(result, 'attention.overdueTotal'),
  waiting: readNumber(result, 'attention.waitingTotal'),
})
