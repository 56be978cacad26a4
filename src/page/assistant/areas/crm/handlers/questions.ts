import type { SomeHandlersOf } from '../../../model/handler'
import type { CRM } from '../intents'

export const CRM_QUESTIONS = {} satisfies SomeHandlersOf<typeof CRM>
