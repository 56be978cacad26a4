import type { SomeHandlersOf } from '../../../model/handler'
import type { MEETINGS } from '../intents'

export const MEETINGS_QUESTIONS = {} satisfies SomeHandlersOf<typeof MEETINGS>
