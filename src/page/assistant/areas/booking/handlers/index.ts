/*
 * Joins the booking questions with the two intents that create something, giving one handler per
 * intent id.
 */
import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { BOOKING } from '../intents'
import { BOOKING_QUESTIONS } from './questions'

/**
 * An entry written below the spread would replace a question of the same id.
 */
export const BOOKING_HANDLERS = {
  ...BOOKING_QUESTIONS,
  'booking.events.create': PREFILL,
  'booking.appointments.create': FORM,
} satisfies HandlersOf<typeof BOOKING>
