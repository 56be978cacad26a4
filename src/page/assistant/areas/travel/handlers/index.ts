import type { SomeHandlersOf } from '../../../model/handler'
import type { TRAVEL } from '../intents'
import { TRAVEL_QUESTIONS } from './questions'

export const TRAVEL_HANDLERS = {
  ...TRAVEL_QUESTIONS,
} satisfies SomeHandlersOf<typeof TRAVEL>
