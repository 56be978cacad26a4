import type { SomeHandlersOf } from '../../../model/handler'
import type { HR } from '../intents'

export const HR_QUESTIONS = {} satisfies SomeHandlersOf<typeof HR>
