import { isRecord } from '@velto/api-client/json'
import { wholeCharacters } from '@velto/core/cut-text'
import { answerOrChoices } from '../../../model/choices'
import type { HandlerContext, LookupHandler } from '../../../model/handler'
import { dateTimeAt, filledOrNull, readAt, readString, readTrimmed } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { findRows } from '../../../words/candidates'

const labelOf = namedBy('number', 'customerName')

const hasRejection = (quotation: unknown) => isRecord(readAt(quotation, 'rejection'))

const rejectionParams = (quotation: unknown, context: HandlerContext) => ({
  number: readString(quotation, 'number'),
  customer: readString(quotation, 'customerName') || readString(quotation, 'partyName'),
  reason:
    wholeCharacters(readTrimmed(quotation, 'rejection.reason'), 500) ||
    context.text('ai.write.quoteRejected.noReason', {}),
  by: filledOrNull(quotation, 'rejection.rejectedName'),
  on: dateTimeAt(quotation, 'rejection.rejectedAt'),
})

export const whyRejected: LookupHandler = {
  kind: 'lookup',
  reads: ['bizsuite.quotations.list'],
  nothingKey: 'ai.write.quoteRejected.none',
  localOnly: true,
  async lookup(slots, context) {
    const query = { filters: { status: 'rejected' } }
    const found = await findRows(slots, context, 'bizsuite.quotations.list', query, labelOf, ['number'], hasRejection)
    return answerOrChoices(found.map(row => ({ label: labelOf(row), params: rejectionParams(row, context) })))
  },
}
