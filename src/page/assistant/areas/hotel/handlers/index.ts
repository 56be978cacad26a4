import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { HOTEL } from '../intents'
import { cancelReservation } from './cancel-reservation'
import { HOTEL_QUESTIONS } from './questions'

export const HOTEL_HANDLERS = {
  ...HOTEL_QUESTIONS,
  'hotel.reservations.cancel': cancelReservation,
  'hotel.reservations.create': FORM,
  'hotel.roomTypes.create': FORM,
  'hotel.rooms.create': FORM,
  'hotel.ratePlans.create': FORM,
  'hotel.housekeeping.addTask': FORM,
  'hotel.guests.register': PREFILL,
  'hotel.outlets.setHours': PREFILL,
  'hotel.wakeUp.schedule': PREFILL,
} satisfies SomeHandlersOf<typeof HOTEL>
