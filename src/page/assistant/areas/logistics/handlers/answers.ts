import type { Answer } from '../../../model/builders'
import { rowsOf } from '../../../model/lists'
import { filledOrNull, readNumberAt } from '../../../model/readers'
import { firstNames, namedBy } from '../../../model/rows'

export const trackingAnswer: Answer = result => ({
  number: filledOrNull(result, 'number'),
  customer: filledOrNull(result, 'customerName'),
  status: filledOrNull(result, 'status'),
})

export const overdueInvoicesAnswer: Answer = result => ({
  total: readNumberAt(result, 'total') ?? rowsOf(result).length,
  top: firstNames(rowsOf(result).map(namedBy('number', 'partyName'))),
})
