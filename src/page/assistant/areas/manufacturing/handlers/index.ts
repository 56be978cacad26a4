import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { MANUFACTURING } from '../intents'
import { MANUFACTURING_QUESTIONS } from './questions'

export const MANUFACTURING_HANDLERS = {
  ...MANUFACTURING_QUESTIONS,
  'manufacturing.bom.retire': FORM,
  'manufacturing.workorders.start': PREFILL,
  'manufacturing.scrap.report': PREFILL,
} satisfies SomeHandlersOf<typeof MANUFACTURING>
