import type { SomeHandlersOf } from '../../../model/handler'
import type { LOGISTICS } from '../intents'

export const LOGISTICS_QUESTIONS = {} satisfies SomeHandlersOf<typeof LOGISTICS>
