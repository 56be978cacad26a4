import type { Answer } from '../../../model/builders'
import { readArray, readCount, readOrDash } from '../../../model/readers'

export const dayPlanAnswer: Answer = result => ({
  today: readArray(result, 'todayPlan.items').length,
  due: readArray(result, 'todayPlan.due').length,
  next: readOrDash(result, 'next.title'),
  free: readArray(result, 'todayPlan.gaps').reduce<number>((sum, gap) => sum + readCount(gap, 'minutes'), 0),
  overdue: readCount(result, 'attention.overdueTotal'),
  waiting: readCount(result, 'attention.waitingTotal'),
})
