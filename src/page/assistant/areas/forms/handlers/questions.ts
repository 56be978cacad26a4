/*
 * Pairs the forms questions with their reads: the list asks for published forms alone, while the
 * screen reads the same list without that filter.
 */
import { callHandler, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { FORMS } from '../intents'
import { summaryAnswer } from './answers'

export const FORMS_QUESTIONS = {
  'forms.forms.list': listHandler('forms.list', () => [{ status: 'published' }]),
  'forms.summary.show': callHandler('forms.summary', noArgs, summaryAnswer),

  'forms.screen.forms': screenHandler('forms.list', { search: 'search' }),
} satisfies SomeHandlersOf<typeof FORMS>
