import type { SomeHandlersOf } from '../../../model/handler'
import type { INSIGHT } from '../intents'
import { INSIGHT_QUESTIONS } from './questions'

export const INSIGHT_HANDLERS = {
  ...INSIGHT_QUESTIONS,
} satisfies SomeHandlersOf<typeof INSIGHT>
