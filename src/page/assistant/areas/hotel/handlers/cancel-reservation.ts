import type { CallHandler } from '../../../model/handler'
import { recordCode } from '../../../model/slot-readers'

export const cancelReservation: CallHandler = {
  kind: 'call',
  call: 'hotel.reservations.transition',
  args: slots => [recordCode(slots), 'cancelled'],
  answerParams: () => ({}),
  preview: ([code]) => [{ field: 'cancelsBooking', value: typeof code === 'string' ? code : '' }],
}
