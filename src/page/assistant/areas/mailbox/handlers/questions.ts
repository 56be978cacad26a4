import type { SomeHandlersOf } from '../../../model/handler'
import type { MAILBOX } from '../intents'

export const MAILBOX_QUESTIONS = {} satisfies SomeHandlersOf<typeof MAILBOX>
