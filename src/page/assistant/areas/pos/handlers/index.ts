import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { POS } from '../intents'
import { POS_QUESTIONS } from './questions'

export const POS_HANDLERS = {
  ...POS_QUESTIONS,
  'pos.sales.create': PREFILL,
  'pos.returns.create': PREFILL,
  'pos.products.import': PREFILL,
  'pos.categories.create': FORM,
  'pos.products.create': FORM,
} satisfies SomeHandlersOf<typeof POS>
