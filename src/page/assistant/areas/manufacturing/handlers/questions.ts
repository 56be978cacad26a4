import type { SomeHandlersOf } from '../../../model/handler'
import type { MANUFACTURING } from '../intents'

export const MANUFACTURING_QUESTIONS = {} satisfies SomeHandlersOf<typeof MANUFACTURING>
