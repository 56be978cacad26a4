/*
 * Joins the rental handlers into one map keyed by intent id, from plain questions to prices,
 * confirmations and forms.
 */
import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { RENTAL } from '../intents'
import { confirmRequest } from './confirm-request'
import { priceRental } from './price-rental'
import { RENTAL_QUESTIONS } from './questions'
import { renterHires } from './renter-hires'

/**
 * Reassigning and voiding go through a form, while creating a booking uses `PREFILL`.
 */
export const RENTAL_HANDLERS = {
  ...RENTAL_QUESTIONS,
  'rental.bookings.price': priceRental,
  'rental.requests.confirm': confirmRequest,
  'rental.renters.hires': renterHires,
  'rental.bookings.reassign': FORM,
  'rental.charges.void': FORM,
  'rental.bookings.create': PREFILL,
} satisfies HandlersOf<typeof RENTAL>
