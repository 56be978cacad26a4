import { PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { MEETINGS } from '../intents'
import { MEETINGS_QUESTIONS } from './questions'

export const MEETINGS_HANDLERS = {
  ...MEETINGS_QUESTIONS,
  'meetings.meetings.create': PREFILL,
} satisfies SomeHandlersOf<typeof MEETINGS>
