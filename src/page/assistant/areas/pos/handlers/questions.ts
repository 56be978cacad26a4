import type { SomeHandlersOf } from '../../../model/handler'
import type { POS } from '../intents'

export const POS_QUESTIONS = {} satisfies SomeHandlersOf<typeof POS>
