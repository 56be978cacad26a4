import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { POS } from '../intents'
import { POS_QUESTIONS } from './questions'

export const POS_HANDLERS = {
  ...POS_QUESTIONS,
  'pos.categories.create': FORM,
  'pos.products.create': FORM,
  'pos.sales.create': PREFILL,
  'pos.returns.create': PREFILL,
  'pos.products.import': PREFILL,
  'pos.sales.summary': {
    kind: 'awaiting',
    endpoint: 'GET /pos/finance/summary',
    note: '2026-12-26: the server has no summary of sales over a period yet.',
  },
} satisfies HandlersOf<typeof POS>
