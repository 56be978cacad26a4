import type { SomeHandlersOf } from '../../../model/handler'
import type { BOOKING } from '../intents'

export const BOOKING_QUESTIONS = {} satisfies SomeHandlersOf<typeof BOOKING>
