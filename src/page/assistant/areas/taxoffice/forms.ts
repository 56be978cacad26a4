/*
 * Describes the card on which a client deadline gets a new status. The person picks a deadline
 * from the calendar read and then a status, with a reference and a payment day as optional extras.
 * The picked row also supplies the client id that the route needs.
 */
import { defineForms, optionsOf } from '../../model/form'
import { TAXOFFICE } from './intents'

/**
 * The clientId has no field of its own: the options carry it along from the calendar row, so
 * dropping it from carry would leave the path and the first argument without a value. The names in
 * args are in call order, with the two path ids ahead of the rest.
 */
export const TAXOFFICE_FORMS = defineForms(TAXOFFICE, {
  'taxoffice.deadlines.setStatus': {
    call: 'taxoffice.deadlines.setStatus',
    route: { method: 'POST', path: '/taxoffice/clients/{clientId}/deadlines/{deadlineId}/status' },
    args: ['clientId', 'deadlineId', '@rest', '@today'],
    nameField: 'deadlineId',
    buttonKey: 'ai.form.title.deadlineStatus',
    saveKey: 'common.save',
    effect: { key: 'ai.form.effect.deadlineStatus', params: { deadline: 'deadlineId', status: 'status' } },
    fields: [
      {
        name: 'deadlineId',
        type: 'select',
        labelKey: 'taxoffice.desk.deadlines.column.title',
        required: true,
        optionsFrom: {
          call: 'taxoffice.deadlines.calendar',
          items: 'rows',
          value: 'id',
          label: 'title',
          prefix: 'clientName',
          query: { today: '@today' },
          carry: ['clientId'],
          carrySent: ['clientId'],
        },
        aliases: ['deadline', 'filing', 'return'],
      },
      {
        name: 'status',
        type: 'select',
        labelKey: 'taxoffice.desk.deadlines.column.status',
        required: true,
        options: optionsOf('taxoffice.desk.deadlines.move', ['prepared', 'filed', 'paid']),
        aliases: ['mark', 'as', 'state'],
      },
      {
        name: 'authorityReference',
        type: 'text',
        labelKey: 'taxoffice.desk.deadlines.referenceLabel',
        maxLength: 120,
        aliases: ['reference', 'ref'],
      },
      {
        name: 'paidOn',
        type: 'date',
        labelKey: 'taxoffice.desk.deadlines.paidOnLabel',
        when: 'status',
        aliases: ['paidDate'],
      },
    ],
  },
})
