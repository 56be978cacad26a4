import type { CallHandler } from '../../../model/handler'
import { filledOrNull, readArray, readString } from '../../../model/readers'
import { recordCode, textSlot } from '../../../model/slot-readers'

export const markQuotationSent: CallHandler = {
  kind: 'call',
  call: 'bizsuite.quotations.send',
  args: slots => [recordCode(slots)],
  answerParams: () => ({}),
  preview: ([code]) => [{ field: 'marksQuotationSent', value: typeof code === 'string' ? code : '' }],
}

export const requestRequisition: CallHandler = {
  kind: 'call',
  call: 'bizsuite.requisitions.create',
  args: slots => [{ lines: [{ description: textSlot(slots), quantity: 1 }] }],
  answerParams: result => ({ number: filledOrNull(result, 'number') }),
  preview: ([body]) => [{ field: 'name', value: readString(readArray(body, 'lines')[0], 'description') }],
}
