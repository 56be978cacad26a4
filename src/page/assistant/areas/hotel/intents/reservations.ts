/*
 * Describes requests around bookings: arrivals, departures, searching, creating, cancelling, event
 * blocks, online requests and guest messages. Each entry states its permission, its screen and the
 * slots it needs, and the handler maps pick up the same ids. The explain entry differs: it carries
 * its answer with it, so it makes no server call and has no entry in those maps.
 */
import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { HOTEL_RESERVATIONS_EXAMPLES } from '../examples/reservations'
import { RESERVATIONS_HELP } from '../help'

/**
 * Required slots are values the request cannot do without: cancelling needs a record, because its
 * handler sends that code, while searching needs query text and may also take a record. Periods
 * are optional, since the arrivals and departures handlers fall back to today. Messaging arrivals
 * also requires the read permission because it reads tomorrow's list before sending, and it needs
 * a WhatsApp connection. Cancelling uses the update permission, as it changes a booking's status
 * and does not delete it. Only the create entry has example sentences in the map passed here.
 */
export const HOTEL_RESERVATIONS = defineIntents('hotel', HOTEL_RESERVATIONS_EXAMPLES, {
  'hotel.arrivals.list': {
    category: 'reservations',
    kind: 'query_list',
    description: 'List the guests arriving in a period. Trigger on "who is arriving", "today\'s arrivals".',
    permission: 'hotel.reservations.read',
    navKey: 'arrivals',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.arrivals.count': {
    category: 'reservations',
    kind: 'query_count',
    description: 'Count the arrivals of a period. Trigger on "how many arrivals".',
    permission: 'hotel.reservations.read',
    navKey: 'arrivals',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.arrivals.whatsapp': {
    category: 'operations',
    kind: 'action',
    description:
      'Send the pre-arrival WhatsApp message to tomorrow\'s arrivals who opted in. Always confirmed. Trigger on "message tomorrow\'s arrivals".',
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
    description: 'Find a reservation by guest name or reference. Trigger on "find the reservation".',
    permission: 'hotel.reservations.read',
    navKey: 'reservations',
    requiredSlots: [QUERY_SLOT],
    optionalSlots: [RECORD_SLOT],
  },
  'hotel.reservations.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to create a reservation. Answered without the server.',
    permission: 'hotel.reservations.read',
    navKey: 'new-reservation',
    explainContent: RESERVATIONS_HELP,
  },
  'hotel.reservations.create': {
    category: 'reservations',
    kind: 'action',
    description:
      'Book a room on a card (guest, dates, booking lists, room type with its rate plan and guests), saved when the person approves.',
    permission: 'hotel.reservations.create',
    risk: 'sensitive',
    navKey: 'new-reservation',
  },
  'hotel.reservations.cancel': {
    category: 'reservations',
    kind: 'action',
    description: 'Cancel an existing reservation. Always confirmed first. Trigger on "cancel the reservation".',
    permission: 'hotel.reservations.update',
    risk: 'sensitive',
    navKey: 'reservations',
    requiredSlots: [RECORD_SLOT],
  },
  'hotel.departures.list': {
    category: 'reservations',
    kind: 'query_list',
    description:
      'The guests leaving on a given day, today by default. Trigger on "departures", "who is checking out", "leaving tomorrow".',
    permission: 'hotel.reservations.read',
    navKey: 'departures',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.events.roomBlock': {
    category: 'reservations',
    kind: 'query_search',
    description: "The rooms blocked and picked up for an event, found by the event's name.",
    permission: 'hotel.events.read',
    navKey: 'events',
    requiredSlots: [QUERY_SLOT],
  },
  'hotel.online.waiting': {
    category: 'operations',
    kind: 'query_list',
    description:
      'Stay requests from the hotel\'s booking page that nobody has answered. Trigger on "online requests", "website bookings".',
    permission: 'hotel.reservations.read',
    navKey: 'online',
  },
})
