import { defineIntents } from '../../model/define-intents'
import { FORMS_EXAMPLES } from './examples'
import { FORMS_SCREENS } from './screens'

const INTENTS = defineIntents('forms', FORMS_EXAMPLES, {
  'forms.summary.show': {
    category: 'reporting',
    kind: 'summarize',
    permission: 'forms.forms.read',
    navKey: 'summary',
  },
  'forms.forms.list': {
    category: 'reporting',
    kind: 'query_list',
    permission: 'forms.forms.read',
    navKey: 'published',
  },
  'forms.responses.addToContacts': {
    category: 'responses',
    kind: 'action',
    permission: 'forms.responses.update',
    alsoRequires: ['forms.responses.read', 'contacts.book.create'],
    risk: 'sensitive',
    navKey: 'responses',
  },
})

export const FORMS = { ...INTENTS, ...FORMS_SCREENS }
