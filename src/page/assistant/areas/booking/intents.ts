/*
 * Defines what the assistant can do in booking: what each intent is, which permission it needs and
 * which page it belongs to. The sample phrases are joined in by intent id, and the screens are
 * merged at the end. The resulting BOOKING object is what the forms are defined against and what
 * the handler tables are type-checked against, so a new intent also needs a handler.
 */
import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT } from '../../model/slots'
import { BOOKING_EXAMPLES } from './examples'
import { BOOKING_SCREENS } from './screens'

/**
 * Only the actions carry a risk: creating an appointment is 'sensitive' because its card saves,
 * while adding an event is 'write' because it merely opens the calendar. Both share the permission
 * 'booking.appointments.create'.
 */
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
    description:
      'The appointments of a given day, today by default. Trigger on "appointments today", "who is booked", "tomorrow\'s bookings".',
    permission: 'booking.appointments.read',
    navKey: 'appointments',
    optionalSlots: [PERIOD_SLOT],
  },
  'booking.events.create': {
    category: 'reservations',
    kind: 'action',
    description:
      'Add a calendar event: opens the calendar for time, calendar and people. Nothing is saved until the person saves. Trigger on "add an event".',
    permission: 'booking.appointments.create',
    risk: 'write',
    navKey: 'calendar',
  },
  'booking.today.summary': {
    category: 'reservations',
    kind: 'summarize',
    description: "Today's appointments, confirmed and unconfirmed, and those of the coming 7 days.",
    permission: 'booking.dashboard.read',
    navKey: 'dashboard',
  },
  'booking.day.plan': {
    category: 'reservations',
    kind: 'summarize',
    description: "The person's day: what is next, what is on today, free time and what is overdue.",
    permission: 'booking.dashboard.read',
    navKey: 'dashboard',
  },
  'booking.calendar.week': {
    category: 'reservations',
    kind: 'query_list',
    description: "The person's calendar events (personal, company, shared) of the coming 7 days.",
    permission: 'booking.appointments.read',
    navKey: 'calendar',
  },
})

/**
 * Screen ids all start with 'booking.screen.', so the spread overwrites no intent.
 */
export const BOOKING = { ...INTENTS, ...BOOKING_SCREENS }
