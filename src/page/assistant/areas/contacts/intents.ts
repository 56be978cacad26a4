import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { CONTACTS_EXAMPLES } from './examples'

export const CONTACTS = defineIntents('contacts', CONTACTS_EXAMPLES, {
  'contacts.contacts.create': {
    category: 'relations',
    kind: 'action',
    permission: 'contacts.book.create',
    risk: 'sensitive',
    navKey: 'new-contact',
  },
  'contacts.directory.search': {
    category: 'relations',
    kind: 'query_search',
    permission: 'contacts.book.read',
    navKey: 'contacts',
    requiredSlots: [QUERY_SLOT],
  },
})
