import { PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { RENTAL } from '../intents'
import { RENTAL_QUESTIONS } from './questions'

export const RENTAL_HANDLERS = {
  ...RENTAL_QUESTIONS,
  'rental.bookings.create': PREFILL,
} satisfies SomeHandlersOf<typeof RENTAL>
