import type { SomeHandlersOf } from '../../../model/handler'
import type { TRAVEL } from '../intents'

export const TRAVEL_QUESTIONS = {} satisfies SomeHandlersOf<typeof TRAVEL>
