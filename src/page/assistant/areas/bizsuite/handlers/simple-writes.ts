import type { CallHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { filledOrNull, readArray, readString } from '../../../model/readers'
import { recordCode, textSlot } from '../../../model/slot-readers'

export const markQuotationSent: CallHandler = {
  kind: 'call',
  call: 'bizsuite.quotations.send',
  args: slots => [recordCode(slots)],
  answerParams: () => ({}),
  preview: ([code]) => previewRows({ marksQuotationSent: typeof code === 'string' ? code : '' }),
}

export const requestRequisition: CallHandler = {
  kind: 'call',
  call: 'bizsuite.requisitions.create',
  args: slots => [{ lines: [{ description: textSlot(slots), quantity: 1 }] }],
  answerParams: result => ({ number: filledOrNull(result, 'number') }),
  preview: ([body]) => previewRows({ name: readString(readArray(body, 'lines')[0], 'description') }),
}
