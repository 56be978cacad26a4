import type { SomeHandlersOf } from '../../../model/handler'
import type { MARKETING } from '../intents'

export const MARKETING_QUESTIONS = {} satisfies SomeHandlersOf<typeof MARKETING>
