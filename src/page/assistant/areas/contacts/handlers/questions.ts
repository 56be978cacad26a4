/*
 * Answers the address book search by passing the search text to the directory call.
 */
import { listHandler, searchQuery } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { CONTACTS } from '../intents'

export const CONTACTS_QUESTIONS = {
  'contacts.directory.search': listHandler('contacts.directory', searchQuery),
} satisfies SomeHandlersOf<typeof CONTACTS>
