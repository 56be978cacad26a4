/*
 * Describes the card that saves a person who answered a form as a contact. Two selects find the
 * response, and the remaining fields hold the contact's details.
 */
import { defineForms } from '../../model/form'
import { FORMS } from './intents'

export const FORMS_FORMS = defineForms(FORMS, {
  'forms.responses.addToContacts': {
    call: 'forms.responses.addToContacts',
    route: { method: 'POST', path: '/forms/{formId}/responses/{responseId}/contact' },
    args: ['formId', 'responseId', '@rest'],
    nameField: 'fullName',
    buttonKey: 'forms.contact.save',
    saveKey: 'forms.contact.save',
    effect: { key: 'ai.form.effect.formContact', params: { name: 'fullName', response: 'responseId' } },
    fields: [
      {
        name: 'formId',
        type: 'select',
        labelKey: 'ai.form.field.form',
        required: true,
        optionsFrom: { call: 'forms.list', value: 'id', label: 'title' },
        aliases: ['form'],
      },
      {
        name: 'responseId',
        type: 'select',
        labelKey: 'forms.responses.detailTitle',
        required: true,
        optionsFrom: {
          call: 'forms.responses.list',
          value: 'id',
          label: 'submittedAt',
          prefix: 'respondent.partyName',
          dependsOn: { field: 'formId', perParent: true },
        },
        aliases: ['response', 'answer'],
      },
      {
        name: 'fullName',
        type: 'text',
        labelKey: 'forms.contact.name',
        required: true,
        maxLength: 190,
        aliases: ['name'],
      },
      { name: 'email', type: 'email', labelKey: 'forms.contact.email', maxLength: 320 },
      { name: 'phone', type: 'phone', labelKey: 'forms.contact.phone', maxLength: 120 },
    ],
  },
})
