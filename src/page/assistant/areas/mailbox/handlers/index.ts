/*
 * Gathers the mailbox question handlers into one map, which the compiler checks against the
 * MAILBOX intents.
 */
import type { HandlersOf } from '../../../model/handler'
import type { MAILBOX } from '../intents'
import { MAILBOX_QUESTIONS } from './questions'

export const MAILBOX_HANDLERS = {
  ...MAILBOX_QUESTIONS,
} satisfies HandlersOf<typeof MAILBOX>
