import type { SomeHandlersOf } from '../../../model/handler'
import type { TAXOFFICE } from '../intents'

export const TAXOFFICE_QUESTIONS = {} satisfies SomeHandlersOf<typeof TAXOFFICE>
