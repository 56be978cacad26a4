/*
 * Turns the rental dashboard into answer parameters: four counts picked by path, such as
 * `overdue.count`, and the first names of the renters whose items are overdue.
 */
import { countsAt } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { readArray, readAt } from '../../../model/readers'
import { firstNames, namedBy } from '../../../model/rows'

export function dashboardAnswer(result: unknown): AnswerParams {
  const dashboard = readAt(result, 'dashboard')
  return {
    ...countsAt({ out: 'fleet.out', overdue: 'overdue.count', dueOut: 'checkOuts.due', dueBack: 'checkIns.due' })(
      dashboard,
    ),
    top: firstNames(readArray(dashboard, 'overdue.items').map(namedBy('renterName'))),
  }
}
