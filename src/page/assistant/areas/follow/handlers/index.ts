import { FORM } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { FOLLOW } from '../intents'
import { FOLLOW_QUESTIONS } from './questions'

export const FOLLOW_HANDLERS = {
  ...FOLLOW_QUESTIONS,
  'follow.followups.create': FORM,
} satisfies SomeHandlersOf<typeof FOLLOW>
