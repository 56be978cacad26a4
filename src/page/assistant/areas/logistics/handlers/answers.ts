import type { Answer } from '../../../model/builders'
import { resultItems } from '../../../model/lists'
import { filledOrNull } from '../../../model/readers'
import { firstNames, namedBy, totalOr } from '../../../model/rows'

export const trackingAnswer: Answer = result => ({
  number: filledOrNull(result, 'number'),
  customer: filledOrNull(result, 'customerName'),
  status: filledOrNull(result, 'status'),
})

export const overdueInvoicesAnswer: Answer = result => ({
  total: totalOr(result, resultItems(result)),
  top: firstNames(resultItems(result).map(namedBy('number', 'partyName'))),
})
