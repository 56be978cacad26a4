import { defineIntents } from '../../../model/define-intents'
import { RECORD_SLOT } from '../../../model/slots'
import { TRAVEL_FLIGHTS_EXAMPLES } from '../examples/flights'

export const TRAVEL_FLIGHTS = defineIntents('travel', TRAVEL_FLIGHTS_EXAMPLES, {
  'travel.tickets.deadlines': {
    category: 'operations',
    kind: 'query_list',
    description:
      'List the flight bookings whose ticketing deadline falls today or tomorrow; trigger on "ticketing deadlines".',
    permission: 'travel.lines.read',
    navKey: 'flights',
  },
  'travel.tickets.refundsOutstanding': {
    category: 'finance',
    kind: 'query_list',
    description:
      'List the ticket refunds that were asked for and have not been received; trigger on "refunds outstanding".',
    permission: 'travel.lines.read',
    navKey: 'flights',
  },
  'travel.tickets.memosOpen': {
    category: 'finance',
    kind: 'query_list',
    description: 'List the airline debit and credit memos that are still open; trigger on "open airline memos".',
    permission: 'travel.money.read',
    navKey: 'flights',
  },
  'travel.tickets.refundReceived': {
    category: 'finance',
    kind: 'action',
    description:
      'Record that the refund of a ticket, named by its 13-digit number, was received today, once the person approves.',
    permission: 'travel.lines.update',
    risk: 'sensitive',
    navKey: 'flights',
    requiredSlots: [RECORD_SLOT],
  },
  'travel.connections.summary': {
    category: 'operations',
    kind: 'query_list',
    description:
      'Say which outside booking systems the agency is connected to, which are ready to connect and which are not available yet.',
    permission: 'travel.connections.update',
    navKey: 'flights',
  },
})
