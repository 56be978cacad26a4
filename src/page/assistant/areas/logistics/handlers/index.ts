import type { SomeHandlersOf } from '../../../model/handler'
import type { LOGISTICS } from '../intents'
import { LOGISTICS_QUESTIONS } from './questions'

export const LOGISTICS_HANDLERS = {
  ...LOGISTICS_QUESTIONS,
} satisfies SomeHandlersOf<typeof LOGISTICS>
