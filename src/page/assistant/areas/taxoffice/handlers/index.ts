import type { SomeHandlersOf } from '../../../model/handler'
import type { TAXOFFICE } from '../intents'
import { TAXOFFICE_QUESTIONS } from './questions'

export const TAXOFFICE_HANDLERS = {
  ...TAXOFFICE_QUESTIONS,
} satisfies SomeHandlersOf<typeof TAXOFFICE>
