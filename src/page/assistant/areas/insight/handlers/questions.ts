import type { SomeHandlersOf } from '../../../model/handler'
import type { INSIGHT } from '../intents'

export const INSIGHT_QUESTIONS = {} satisfies SomeHandlersOf<typeof INSIGHT>
