import type { SomeHandlersOf } from '../../../model/handler'
import type { FORMS } from '../intents'
import { FORMS_QUESTIONS } from './questions'

export const FORMS_HANDLERS = {
  ...FORMS_QUESTIONS,
} satisfies SomeHandlersOf<typeof FORMS>
