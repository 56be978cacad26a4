/*
 * Completes the contacts handlers by adding the form-based create intent to the search question.
 */
import { FORM } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { CONTACTS } from '../intents'
import { CONTACTS_QUESTIONS } from './questions'

export const CONTACTS_HANDLERS = {
  ...CONTACTS_QUESTIONS,
  'contacts.contacts.create': FORM,
} satisfies HandlersOf<typeof CONTACTS>
