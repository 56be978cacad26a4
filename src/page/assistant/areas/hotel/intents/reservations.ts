import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { HOTEL_RESERVATIONS_EXAMPLES } from '../examples/reservations'

export const HOTEL_RESERVATIONS = defineIntents('hotel', HOTEL_RESERVATIONS_EXAMPLES, {
  'hotel.arrivals.list': {
    category: 'reservations',
    kind: 'query_list',
    permission: 'hotel.reservations.read',
    navKey: 'arrivals',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.arrivals.count': {
    category: 'reservations',
    kind: 'query_count',
    permission: 'hotel.reservations.read',
    navKey: 'arrivals',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.arrivals.whatsapp': {
    category: 'operations',
    kind: 'action',
    permission: 'hotel.reservations.update',
    alsoRequires: ['hotel.reservations.read'],
    needsConnection: ['whatsapp'],
    risk: 'sensitive',
    navKey: 'online',
    answerTemplateKey: 'ai.answer.hotel.guestMessages.sendArrivals',
  },
  'hotel.reservations.search': {
    category: 'reservations',
    kind: 'query_search',
    permission: 'hotel.reservations.read',
    navKey: 'reservations',
    requiredSlots: [QUERY_SLOT],
    optionalSlots: [RECORD_SLOT],
  },
  'hotel.reservations.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'hotel.reservations.read',
    navKey: 'new-reservation',
  },
  'hotel.reservations.create': {
    category: 'reservations',
    kind: 'action',
    description:
      'Book a room on a card (guest, dates, booking lists, room type with its rate plan and guests), saved when the person approves. Trigger on "book a room".',
    permission: 'hotel.reservations.create',
    risk: 'sensitive',
    navKey: 'new-reservation',
  },
  'hotel.reservations.cancel': {
    category: 'reservations',
    kind: 'action',
    permission: 'hotel.reservations.update',
    risk: 'sensitive',
    navKey: 'reservations',
    requiredSlots: [RECORD_SLOT],
  },
  'hotel.departures.list': {
    category: 'reservations',
    kind: 'query_list',
    permission: 'hotel.reservations.read',
    navKey: 'departures',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.events.roomBlock': {
    category: 'reservations',
    kind: 'query_search',
    permission: 'hotel.events.read',
    navKey: 'events',
    requiredSlots: [QUERY_SLOT],
  },
  'hotel.online.waiting': {
    category: 'operations',
    kind: 'query_list',
    permission: 'hotel.reservations.read',
    navKey: 'online',
  },
})
