/*
 * Joins the hotel handlers into one map from intent id to handler, mixing questions, planned
 * writes, forms and prefilled screens.
 */
import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { HOTEL } from '../intents'
import { cancelReservation } from './cancel-reservation'
import { messageArrivals } from './message-arrivals'
import { HOTEL_QUESTIONS } from './questions'
import { recordStockUse } from './record-stock-use'

/**
 * Later keys win over the spread questions if an id repeats. The satisfies check compares the map
 * with HOTEL while keeping its exact type.
 */
export const HOTEL_HANDLERS = {
  ...HOTEL_QUESTIONS,
  'hotel.arrivals.whatsapp': messageArrivals,
  'hotel.stock.recordUse': recordStockUse,
  'hotel.reservations.cancel': cancelReservation,
  'hotel.reservations.create': FORM,
  'hotel.roomTypes.create': FORM,
  'hotel.rooms.create': FORM,
  'hotel.ratePlans.create': FORM,
  'hotel.housekeeping.addTask': FORM,
  'hotel.guests.register': PREFILL,
  'hotel.outlets.setHours': PREFILL,
  'hotel.wakeUp.schedule': PREFILL,
} satisfies HandlersOf<typeof HOTEL>
