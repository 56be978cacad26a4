import type { SomeHandlersOf } from '../../../model/handler'
import type { OFFICE } from '../intents'

export const OFFICE_QUESTIONS = {} satisfies SomeHandlersOf<typeof OFFICE>
