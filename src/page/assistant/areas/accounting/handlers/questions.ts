import type { SomeHandlersOf } from '../../../model/handler'
import type { ACCOUNTING } from '../intents'

export const ACCOUNTING_QUESTIONS = {} satisfies SomeHandlersOf<typeof ACCOUNTING>
