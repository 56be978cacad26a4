/*
 * Describes the card that adds people to the address book, with the call and route that save it.
 */
import { defineForms } from '../../model/form'
import { CONTACTS } from './intents'

/**
 * Only fullName is required, so a contact can be saved without e-mail or phone. One card takes up
 * to 50 rows, which serves the "one or many" in the intent's description.
 */
export const CONTACTS_FORMS = defineForms(CONTACTS, {
  'contacts.contacts.create': {
    call: 'contacts.create',
    route: { method: 'POST', path: '/contacts' },
    maxRows: 50,
    nameField: 'fullName',
    buttonKey: 'contacts.form.createTitle',
    saveKey: 'common.save',
    fields: [
      {
        name: 'fullName',
        type: 'text',
        labelKey: 'contacts.form.fullName',
        required: true,
        maxLength: 200,
        aliases: ['name'],
      },
      { name: 'email', type: 'email', labelKey: 'contacts.form.email', maxLength: 190 },
      {
        name: 'phone',
        type: 'phone',
        labelKey: 'contacts.form.phone',
        maxLength: 40,
        aliases: ['mobile', 'telephone'],
      },
      { name: 'city', type: 'text', labelKey: 'contacts.form.city', maxLength: 120 },
      { name: 'notes', type: 'textarea', labelKey: 'contacts.form.notes', maxLength: 2000 },
    ],
  },
})
