import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT } from '../../model/slots'
import { BOOKING_EXAMPLES } from './examples'
import { BOOKING_SCREENS } from './screens'

const INTENTS = defineIntents('booking', BOOKING_EXAMPLES, {
  'booking.appointments.create': {
    category: 'reservations',
    kind: 'action',
    description:
      'Book an appointment (service, calendar, day and time, customer) on a card, saved when approved. The customer hears of it only if the person ticks that option.',
    permission: 'booking.appointments.create',
    risk: 'sensitive',
    navKey: 'calendar',
    answerTemplateKey: 'ai.answer.booking.appointments.card',
  },
  'booking.appointments.list': {
    category: 'reservations',
    kind: 'query_list',
    permission: 'booking.appointments.read',
    navKey: 'appointments',
    optionalSlots: [PERIOD_SLOT],
  },
  'booking.events.create': {
    category: 'reservations',
    kind: 'action',
    permission: 'booking.appointments.create',
    risk: 'write',
    navKey: 'calendar',
  },
  'booking.today.summary': {
    category: 'reservations',
    kind: 'summarize',
    permission: 'booking.dashboard.read',
    navKey: 'dashboard',
  },
  'booking.day.plan': {
    category: 'reservations',
    kind: 'summarize',
    permission: 'booking.dashboard.read',
    navKey: 'dashboard',
  },
  'booking.calendar.week': {
    category: 'reservations',
    kind: 'query_list',
    permission: 'booking.appointments.read',
    navKey: 'calendar',
  },
})

export const BOOKING = { ...INTENTS, ...BOOKING_SCREENS }
