import type { SomeHandlersOf } from '../../../model/handler'
import type { RENTAL } from '../intents'

export const RENTAL_QUESTIONS = {} satisfies SomeHandlersOf<typeof RENTAL>
