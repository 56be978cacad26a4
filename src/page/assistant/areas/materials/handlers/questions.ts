import type { SomeHandlersOf } from '../../../model/handler'
import type { MATERIALS } from '../intents'

export const MATERIALS_QUESTIONS = {} satisfies SomeHandlersOf<typeof MATERIALS>
