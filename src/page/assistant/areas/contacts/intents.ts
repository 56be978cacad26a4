/*
 * Defines the two address book intents: adding people on a card and finding a person.
 */
import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { CONTACTS_EXAMPLES } from './examples'

/**
 * Search requires its query slot, because its handler builds the call's arguments from it. Create
 * declares no slots; its values belong to the form's fields. The two need separate permissions.
 */
export const CONTACTS = defineIntents('contacts', CONTACTS_EXAMPLES, {
  'contacts.contacts.create': {
    category: 'relations',
    kind: 'action',
    description:
      'Add people to the address book, one or many (name, e-mail, phone, city), on a card that is saved when approved.',
    permission: 'contacts.book.create',
    risk: 'sensitive',
    navKey: 'new-contact',
  },
  'contacts.directory.search': {
    category: 'relations',
    kind: 'query_search',
    description: 'Find a person in the address book. Trigger on "phone number of", "email of".',
    permission: 'contacts.book.read',
    navKey: 'contacts',
    requiredSlots: [QUERY_SLOT],
  },
})
