import { FORM } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { CRM } from '../intents'
import { CRM_QUESTIONS } from './questions'

export const CRM_HANDLERS = {
  ...CRM_QUESTIONS,
  'crm.parties.create': FORM,
  'crm.deals.create': FORM,
} satisfies SomeHandlersOf<typeof CRM>
