import type { SomeHandlersOf } from '../../../model/handler'
import type { MAILBOX } from '../intents'
import { MAILBOX_QUESTIONS } from './questions'

export const MAILBOX_HANDLERS = {
  ...MAILBOX_QUESTIONS,
} satisfies SomeHandlersOf<typeof MAILBOX>
