/*
 * Describes what a person can ask for at the front desk: today's work, guests in house, takings,
 * exchange rates, wake-up calls and occupancy. Each entry joins a description with trigger phrases
 * to the permission it needs and the screen it leads to. Nothing runs here; the handler maps use
 * the same ids to choose the call or the prefilled screen.
 */
import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { HOTEL_FRONT_DESK_EXAMPLES } from '../examples/front-desk'

/**
 * Check-in and scheduling a wake-up call are the two actions. Both have risk write and a PREFILL
 * handler, which fits their descriptions: the person does the saving. The other entries only read
 * and declare no risk. Takings may come without a period, and its handler then uses today. The
 * desk rates need the permission to record payments, not the one to read financials, although both
 * entries lead to the same screen.
 */
export const HOTEL_FRONT_DESK = defineIntents('hotel', HOTEL_FRONT_DESK_EXAMPLES, {
  'hotel.frontdesk.today': {
    category: 'operations',
    kind: 'summarize',
    description:
      'Today at the desk: arrivals and departures to come, in-house, dirty and out-of-order rooms, open registrations.',
    permission: 'hotel.frontdesk.read',
    navKey: 'frontdesk',
    answerTemplateKey: 'ai.answer.hotel.frontdesk.todayStays',
  },
  'hotel.inhouse.list': {
    category: 'reservations',
    kind: 'query_list',
    description: 'The guests who are in the house now. Trigger on "in-house guests", "who is staying".',
    permission: 'hotel.frontdesk.read',
    navKey: 'in-house',
  },
  'hotel.guests.register': {
    category: 'reservations',
    kind: 'action',
    description: 'Check in an arriving guest: opens guest check-in. Nothing is saved until the person saves.',
    permission: 'hotel.frontdesk.update',
    risk: 'write',
    navKey: 'guest-checkin',
  },
  'hotel.takings.byCurrency': {
    category: 'finance',
    kind: 'summarize',
    description:
      'The desk\'s takings by currency and tender, each in its own currency. Trigger on "takings by currency", "cash in the drawer".',
    permission: 'hotel.financial.read',
    navKey: 'financial',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.deskCurrencies.rates': {
    category: 'finance',
    kind: 'summarize',
    description:
      'The currencies the desk takes, and today\'s company rate for each. Trigger on "desk exchange rate", "do we take euros".',
    permission: 'hotel.payments.record',
    navKey: 'financial',
  },
  'hotel.wakeUp.schedule': {
    category: 'operations',
    kind: 'action',
    description:
      'Book a wake-up call: opens the wake-up list, where the person picks room and time and saves. Trigger on "wake-up call for".',
    permission: 'hotel.frontdesk.update',
    risk: 'write',
    navKey: 'wake-up-calls',
  },
  'hotel.wakeUp.tonight': {
    category: 'operations',
    kind: 'summarize',
    description: 'This night\'s wake-up calls: pending, done and missed. Trigger on "wake-up calls", "missed wake-up".',
    permission: 'hotel.frontdesk.read',
    navKey: 'wake-up-calls',
  },
  'hotel.occupancy.summary': {
    category: 'reporting',
    kind: 'summarize',
    description:
      "Tonight's figures from the hotel dashboard: occupancy, rooms sold, rooms free, rooms in total, guests in house.",
    permission: 'hotel.dashboard.read',
    navKey: 'dashboard',
    optionalSlots: [PERIOD_SLOT],
    answerTemplateKey: 'ai.answer.hotel.occupancy.night',
  },
})
