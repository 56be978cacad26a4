import { defineIntents } from '../../../model/define-intents'
import { TRAVEL_TRANSPORT_EXAMPLES } from '../examples/transport'

export const TRAVEL_TRANSPORT = defineIntents('travel', TRAVEL_TRANSPORT_EXAMPLES, {
  'travel.transport.ordersUnconfirmed': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.transfers.read',
    navKey: 'transfers',
  },
  'travel.transport.uncovered': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.inbound.read',
    navKey: 'transfers',
  },
  'travel.transport.ratesExpired': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.contracts.read',
    navKey: 'transfers',
  },
  'travel.transport.reconfirm': {
    category: 'operations',
    kind: 'action',
    permission: 'travel.inbound.update',
    risk: 'sensitive',
    navKey: 'transfers',
  },
  'travel.coaches.shared': {
    category: 'transport',
    kind: 'query_list',
    permission: 'travel.transfers.read',
    navKey: 'dockets',
  },
})
