import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { HOTEL } from '../intents'
import { HOTEL_QUESTIONS } from './questions'

export const HOTEL_HANDLERS = {
  ...HOTEL_QUESTIONS,
  'hotel.guests.register': PREFILL,
  'hotel.outlets.setHours': PREFILL,
  'hotel.wakeUp.schedule': PREFILL,
  'hotel.reservations.create': FORM,
  'hotel.roomTypes.create': FORM,
  'hotel.rooms.create': FORM,
  'hotel.ratePlans.create': FORM,
} satisfies SomeHandlersOf<typeof HOTEL>
