/*
 * Defines the transport questions of the travel app and one action, the reconfirming of an order.
 * The entries are plain data that defineIntents joins with the app name and the example sentences;
 * who is offered them is decided later, from permission and risk.
 */
import { defineIntents } from '../../../model/define-intents'
import { TRAVEL_TRANSPORT_EXAMPLES } from '../examples/transport'

/**
 * Permissions differ between neighbours: travel.transfers.read alone covers ordersUnconfirmed and
 * the shared coaches, but not uncovered, which asks for travel.inbound.read. The coaches entry
 * also has its own category and the 'dockets' screen; catalog.test.ts counts exactly one intent in
 * category 'transport', so recategorising it changes those totals.
 */
export const TRAVEL_TRANSPORT = defineIntents('travel', TRAVEL_TRANSPORT_EXAMPLES, {
  'travel.transport.ordersUnconfirmed': {
    category: 'operations',
    kind: 'query_list',
    description:
      'List the transport and guide orders of the coming week that the supplier has not confirmed; trigger on "unconfirmed transport".',
    permission: 'travel.transfers.read',
    navKey: 'transfers',
  },
  'travel.transport.uncovered': {
    category: 'operations',
    kind: 'query_list',
    description:
      'List tomorrow\'s movements that have neither a vehicle nor a driver; trigger on "uncovered transfers".',
    permission: 'travel.inbound.read',
    navKey: 'transfers',
  },
  'travel.transport.ratesExpired': {
    category: 'operations',
    kind: 'query_list',
    description: 'List the active transport rates whose validity has run out; trigger on "expired transport rates".',
    permission: 'travel.contracts.read',
    navKey: 'transfers',
  },
  'travel.transport.reconfirm': {
    category: 'operations',
    kind: 'action',
    description:
      "Mark one of tomorrow's confirmed transport orders reconfirmed once the person approves; nothing is sent to the supplier.",
    permission: 'travel.inbound.update',
    risk: 'sensitive',
    navKey: 'transfers',
  },
  'travel.coaches.shared': {
    category: 'transport',
    kind: 'query_list',
    description:
      'List the coaches that several travel files share, with their day and groups; trigger on "shared coaches".',
    permission: 'travel.transfers.read',
    navKey: 'dockets',
  },
})
