import type { SomeHandlersOf } from '../../../model/handler'
import type { CONTACTS } from '../intents'

export const CONTACTS_QUESTIONS = {} satisfies SomeHandlersOf<typeof CONTACTS>
