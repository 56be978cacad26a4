import type { SomeHandlersOf } from '../../../model/handler'
import type { HOTEL } from '../intents'

export const HOTEL_QUESTIONS = {} satisfies SomeHandlersOf<typeof HOTEL>
