import type { SomeHandlersOf } from '../../../model/handler'
import type { FORMS } from '../intents'

export const FORMS_QUESTIONS = {} satisfies SomeHandlersOf<typeof FORMS>
