import type { SomeHandlersOf } from '../../../model/handler'
import type { BIZSUITE } from '../intents'

export const BIZSUITE_QUESTIONS = {} satisfies SomeHandlersOf<typeof BIZSUITE>
