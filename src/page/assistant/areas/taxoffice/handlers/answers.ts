/*
 * Shapes the practice summary into four counts and the names of the returns due next. countsAt
 * returns a function, which is applied to the result at once.
 */
import { type Answer, countsAt } from '../../../model/builders'
import { readArray } from '../../../model/readers'
import { topNames } from '../../../model/rows'

export const summaryAnswer: Answer = result => ({
  ...countsAt({
    clients: 'clients',
    dueThisMonth: 'returns.dueThisMonth',
    overdue: 'returns.overdue',
    awaiting: 'returns.awaitingApproval',
  })(result),
  top: topNames(readArray(result, 'returns.nextDue')),
})
