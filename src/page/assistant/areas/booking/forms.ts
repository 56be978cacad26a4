/*
 * Describes the card on which an appointment is filled in, and the call and route that save it.
 * The index of handlers marks the same intent id as FORM, so the id has to agree in both places.
 */
import { defineForms } from '../../model/form'
import { BOOKING } from './intents'

/**
 * Service, calendar and start are required; customer and notes may stay empty. Each select stores
 * the id of a row from its list call and shows the name, while customers can also be matched by
 * e-mail or phone. The start is one field with two labels, date and time. The confirmation
 * checkbox depends on customerId, since without a customer there is nobody to confirm to.
 */
export const BOOKING_FORMS = defineForms(BOOKING, {
  'booking.appointments.create': {
    call: 'booking.appointments.create',
    route: { method: 'POST', path: '/booking/appointments' },
    nameField: 'serviceId',
    buttonKey: 'booking.calendar.create.title',
    saveKey: 'booking.calendar.create.submit',
    fields: [
      {
        name: 'serviceId',
        type: 'select',
        labelKey: 'booking.calendar.field.service',
        required: true,
        optionsFrom: { call: 'booking.services.list', value: 'id', label: 'name' },
        aliases: ['service', 'treatment'],
      },
      {
        name: 'resourceId',
        type: 'select',
        labelKey: 'booking.calendar.field.calendar',
        required: true,
        optionsFrom: { call: 'booking.resources.list', value: 'id', label: 'name' },
        aliases: ['resource', 'calendar', 'staff', 'with', 'room'],
      },
      {
        name: 'startsAt',
        type: 'zonedDateTime',
        labelKey: 'booking.calendar.field.date',
        required: true,
        zone: 'person',
        timeLabelKey: 'booking.calendar.field.time',
        aliases: ['start', 'when', 'at', 'time', 'dateTime'],
      },
      {
        name: 'customerId',
        type: 'select',
        labelKey: 'booking.calendar.field.customer',
        optionsFrom: { call: 'booking.customers.list', value: 'id', label: 'fullName', match: ['email', 'phone'] },
        aliases: ['customer', 'client', 'for'],
      },
      {
        name: 'sendConfirmation',
        type: 'checkbox',
        labelKey: 'booking.calendar.create.sendConfirmation',
        when: 'customerId',
        onlyTrue: true,
        noArgument: true,
      },
      { name: 'notes', type: 'textarea', labelKey: 'booking.calendar.field.notes', maxLength: 2000, aliases: ['note'] },
    ],
  },
})
