import type { HandlersOf } from '../../../model/handler'
import type { INSIGHT } from '../intents'
import { INSIGHT_QUESTIONS } from './questions'

export const INSIGHT_HANDLERS = {
  ...INSIGHT_QUESTIONS,
} satisfies HandlersOf<typeof INSIGHT>
