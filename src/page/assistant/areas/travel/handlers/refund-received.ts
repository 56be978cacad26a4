import { todayOf } from '../../../model/days'
import type { CallHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readString, textOrNull } from '../../../model/readers'
import type { Slots } from '../../../model/slot-readers'

function ticketNumberIn(slots: Slots): string {
  const numbers = slots.map(
    slot => /\d{13}/.exec((textOrNull(slot.value, 'code') ?? slot.text).replace(/[\s-]/g, ''))?.[0],
  )
  return numbers.find(Boolean) ?? ''
}

export const refundReceived: CallHandler = {
  kind: 'call',
  call: 'travelTickets.tickets.markRefundReceived',
  args: (slots, context) => [{ ticketNumber: ticketNumberIn(slots), receivedOn: todayOf(context) }],
  answerParams: result => ({ number: readString(result, 'ticketNumber') }),
  preview: ([refund]) => previewRows({ document: readString(refund, 'ticketNumber') }),
}
