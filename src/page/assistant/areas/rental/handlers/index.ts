import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { RENTAL } from '../intents'
import { RENTAL_QUESTIONS } from './questions'
import { renterHires } from './renter-hires'

export const RENTAL_HANDLERS = {
  ...RENTAL_QUESTIONS,
  'rental.renters.hires': renterHires,
  'rental.bookings.reassign': FORM,
  'rental.charges.void': FORM,
  'rental.bookings.create': PREFILL,
} satisfies SomeHandlersOf<typeof RENTAL>
