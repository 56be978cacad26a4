import type { SomeHandlersOf } from '../../../model/handler'
import type { FOLLOW } from '../intents'

export const FOLLOW_QUESTIONS = {} satisfies SomeHandlersOf<typeof FOLLOW>
