/*
 * Declares the forms area's intents and merges them with its screens into FORMS, against which the
 * handlers are checked and from which the contact card is built.
 */
import { defineIntents } from '../../model/define-intents'
import { FORMS_EXAMPLES } from './examples'
import { FORMS_SCREENS } from './screens'

/**
 * Adding a contact touches two areas, so besides updating responses it requires the right to read
 * them and to create contacts.
 */
const INTENTS = defineIntents('forms', FORMS_EXAMPLES, {
  'forms.summary.show': {
    category: 'reporting',
    kind: 'summarize',
    description: 'The published forms, responses this week and overall, and the busiest forms.',
    permission: 'forms.forms.read',
    navKey: 'summary',
  },
  'forms.forms.list': {
    category: 'reporting',
    kind: 'query_list',
    description: 'The published forms that take answers. Trigger on "live forms", "published forms".',
    permission: 'forms.forms.read',
    navKey: 'published',
  },
  'forms.responses.addToContacts': {
    category: 'responses',
    kind: 'action',
    description: 'Add the person who answered a form to Contacts, on a card; never for an anonymous answer.',
    permission: 'forms.responses.update',
    alsoRequires: ['forms.responses.read', 'contacts.book.create'],
    risk: 'sensitive',
    navKey: 'responses',
  },
})

export const FORMS = { ...INTENTS, ...FORMS_SCREENS }
