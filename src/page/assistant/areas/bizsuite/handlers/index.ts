import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { BIZSUITE } from '../intents'
import { BIZSUITE_QUESTIONS } from './questions'

export const BIZSUITE_HANDLERS = {
  ...BIZSUITE_QUESTIONS,
  'bizsuite.proposals.draft': PREFILL,
  'bizsuite.sales.create': FORM,
  'bizsuite.quotations.create': FORM,
  'bizsuite.purchaseorders.create': FORM,
} satisfies SomeHandlersOf<typeof BIZSUITE>
