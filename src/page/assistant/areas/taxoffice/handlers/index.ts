/*
 * Joins the question and desk handlers, and marks the status change as a form, whose fields are in
 * TAXOFFICE_FORMS.
 */
import { FORM } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { TAXOFFICE } from '../intents'
import { DESK_HANDLERS } from './desk'
import { TAXOFFICE_QUESTIONS } from './questions'

export const TAXOFFICE_HANDLERS = {
  ...TAXOFFICE_QUESTIONS,
  ...DESK_HANDLERS,
  'taxoffice.deadlines.setStatus': FORM,
} satisfies HandlersOf<typeof TAXOFFICE>
