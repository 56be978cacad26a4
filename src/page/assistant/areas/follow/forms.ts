/*
 * Describes the card on which a person fills in a new follow-up before it is saved. The handler
 * table marks the same intent id with FORM, so the card takes the place of a plan. Its field names
 * are also the keys that chaseInvoice sends to the same call, so a rename has to be made in both.
 */
import { defineForms, optionsOf } from '../../model/form'
import { FOLLOW } from './intents'

/**
 * Subject and counterparty name are required; the kind starts as 'customer', so it can be left
 * alone.
 */
export const FOLLOW_FORMS = defineForms(FOLLOW, {
  'follow.followups.create': {
    call: 'follow.create',
    route: { method: 'POST', path: '/follow/follow-ups' },
    nameField: 'subject',
    buttonKey: 'follow.action.add',
    saveKey: 'follow.action.create',
    fields: [
      {
        name: 'subject',
        type: 'text',
        labelKey: 'follow.field.subject',
        required: true,
        maxLength: 200,
        aliases: ['title', 'what'],
      },
      {
        name: 'counterpartyName',
        type: 'text',
        labelKey: 'follow.field.counterpartyName',
        required: true,
        maxLength: 200,
        aliases: ['who', 'customer', 'supplier', 'name'],
      },
      {
        name: 'counterpartyKind',
        type: 'select',
        labelKey: 'follow.field.counterpartyKind',
        initial: 'customer',
        options: optionsOf('follow.counterparty', ['customer', 'supplier', 'colleague', 'other']),
        aliases: ['kind'],
      },
      {
        name: 'detail',
        type: 'textarea',
        labelKey: 'follow.field.detail',
        maxLength: 2000,
        aliases: ['note', 'notes'],
      },
      { name: 'dueOn', type: 'date', labelKey: 'follow.field.dueOn', aliases: ['due', 'by', 'date'] },
    ],
  },
})
