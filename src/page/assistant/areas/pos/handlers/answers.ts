import type { Answer } from '../../../model/builders'
import { moneyAt, readItems, readNumber, readRecords, readString, textOrNull } from '../../../model/readers'

export const takingsAnswer: Answer = result => ({
  net: moneyAt(result, 'takings.netSales'),
  transactions: readNumber(result, 'takings.transactions'),
  refunds: readNumber(result, 'takings.refunds'),
  basket: moneyAt(result, 'takings.averageBasket'),
})

export const giftCardAnswer: Answer = result => ({
  last4: readString(result, 'last4'),
  balance: moneyAt(result, 'balance'),
  expiresOn: textOrNull(result, 'expiresOn'),
})

export const tillStatusAnswer: Answer = result => ({
  total: readNumber(result, 'waitingTotal'),
  tills: readItems(result).length,
  unreported: readRecords(result, 'items').filter(till => till.reported === false).length,
})
