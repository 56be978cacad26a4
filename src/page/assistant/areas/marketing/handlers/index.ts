import type { SomeHandlersOf } from '../../../model/handler'
import type { MARKETING } from '../intents'
import { MARKETING_QUESTIONS } from './questions'

export const MARKETING_HANDLERS = {
  ...MARKETING_QUESTIONS,
} satisfies SomeHandlersOf<typeof MARKETING>
