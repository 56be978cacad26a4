/*
 * Completes the forms questions with the contact card, whose FORM entry relies on forms.ts.
 */
import { FORM } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { FORMS } from '../intents'
import { FORMS_QUESTIONS } from './questions'

export const FORMS_HANDLERS = {
  ...FORMS_QUESTIONS,
  'forms.responses.addToContacts': FORM,
} satisfies HandlersOf<typeof FORMS>
