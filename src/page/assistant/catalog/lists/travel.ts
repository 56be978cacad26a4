/*
 * Groups intent ids of the travel app by subject, as constant arrays. `TRAVEL_INTENTS` takes in
 * the desk ids by a spread, while the transport, ticket, traveller, service, connection, costing
 * and programme lists stand alone and have to be imported by name.
 */
import type { IntentList } from '../areas'

export const TRAVEL_DESK_INTENTS: IntentList = [
  'travel.clients.search',
  'travel.clients.get',
  'travel.suppliers.search',
  'travel.services.catalogue',
  'travel.quotes.search',
  'travel.quotes.get',
  'travel.subAgents.statement',
  'travel.insurance.policies',
  'travel.reports.summary',
]

/**
 * The spread runs when the module loads, so `TRAVEL_DESK_INTENTS` must be declared above. Its 9
 * ids and the 4 docket ids make 13, and a new desk id arrives here by itself.
 */
export const TRAVEL_INTENTS: IntentList = [
  'travel.dockets.summary',
  'travel.dockets.unpaidDeparting',
  'travel.dockets.count',
  'travel.dockets.lockExplain',
  ...TRAVEL_DESK_INTENTS,
]

export const TRAVEL_TRANSPORT_INTENTS: IntentList = [
  'travel.transport.ordersUnconfirmed',
  'travel.transport.uncovered',
  'travel.transport.ratesExpired',
  'travel.transport.reconfirm',
]

export const TRAVEL_TICKETS_INTENTS: IntentList = [
  'travel.tickets.deadlines',
  'travel.tickets.refundsOutstanding',
  'travel.tickets.memosOpen',
  'travel.tickets.refundReceived',
]

export const TRAVEL_TRAVELLERS_INTENTS: IntentList = [
  'travel.travellers.find',
  'travel.travellers.expiring',
  'travel.travellers.addPassport',
  'travel.travellers.linkCompanion',
]

/**
 * `travel.services.catalogue` is not among these but in `TRAVEL_DESK_INTENTS`.
 */
export const TRAVEL_SERVICES_INTENTS: IntentList = [
  'travel.services.unconfirmed',
  'travel.services.confirm',
  'travel.services.vouchers',
]

export const TRAVEL_CONNECTIONS_INTENTS: IntentList = ['travel.connections.summary']

export const TRAVEL_COSTING_INTENTS: IntentList = ['travel.costing.prices', 'travel.costing.final']

export const TRAVEL_PROGRAMME_INTENTS: IntentList = [
  'travel.programme.templates',
  'travel.programme.fill',
  'travel.advances.open',
  'travel.advances.settle',
]
