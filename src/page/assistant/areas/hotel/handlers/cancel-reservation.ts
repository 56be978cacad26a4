/*
 * Cancels a reservation by moving it to the cancelled status.
 */
import type { CallHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { recordCode } from '../../../model/slot-readers'

export const cancelReservation: CallHandler = {
  kind: 'call',
  call: 'hotel.reservations.transition',
  args: slots => [recordCode(slots), 'cancelled'],
  answerParams: () => ({}),
  // Receives the built args, so the preview shows the code being sent.
  preview: ([code]) => previewRows({ cancelsBooking: typeof code === 'string' ? code : '' }),
}
