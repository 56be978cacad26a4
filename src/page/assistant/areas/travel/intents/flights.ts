import { defineIntents } from '../../../model/define-intents'
import { RECORD_SLOT } from '../../../model/slots'
import { TRAVEL_FLIGHTS_EXAMPLES } from '../examples/flights'

export const TRAVEL_FLIGHTS = defineIntents('travel', TRAVEL_FLIGHTS_EXAMPLES, {
  'travel.tickets.deadlines': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.lines.read',
    navKey: 'flights',
  },
  'travel.tickets.refundsOutstanding': {
    category: 'finance',
    kind: 'query_list',
    permission: 'travel.lines.read',
    navKey: 'flights',
  },
  'travel.tickets.memosOpen': {
    category: 'finance',
    kind: 'query_list',
    permission: 'travel.money.read',
    navKey: 'flights',
  },
  'travel.tickets.refundReceived': {
    category: 'finance',
    kind: 'action',
    permission: 'travel.lines.update',
    risk: 'sensitive',
    navKey: 'flights',
    requiredSlots: [RECORD_SLOT],
  },
  'travel.connections.summary': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.connections.update',
    navKey: 'flights',
  },
})
