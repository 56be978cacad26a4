import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { PROFIT_WORDS } from '../../../words/patterns'
import { TRAVEL_DOCKETS_EXAMPLES } from '../examples/dockets'

export const TRAVEL_DOCKETS = defineIntents('travel', TRAVEL_DOCKETS_EXAMPLES, {
  'travel.dockets.summary': {
    category: 'sell',
    kind: 'summarize',
    permission: 'travel.dashboard.read',
    navKey: 'dashboard',
  },
  'travel.dockets.unpaidDeparting': {
    category: 'sell',
    kind: 'query_list',
    permission: 'travel.dashboard.read',
    alsoRequires: ['travel.money.read'],
    navKey: 'dashboard',
  },
  'travel.dockets.count': {
    category: 'sell',
    kind: 'query_list',
    permission: 'travel.dockets.read',
    navKey: 'dockets',
  },
  'travel.dockets.lockExplain': {
    category: 'help',
    kind: 'explain',
    permission: 'travel.dockets.read',
    navKey: 'dockets',
  },
  'travel.files.forContact': {
    category: 'dockets',
    kind: 'query_search',
    permission: 'travel.dockets.read',
    alsoRequires: ['travel.clients.read'],
    navKey: 'dockets',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.departures.list': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.dockets.read',
    navKey: 'operations',
    optionalSlots: [PERIOD_SLOT],
  },
  'travel.branches.summary': {
    category: 'operations',
    kind: 'summarize',
    permission: 'travel.dashboard.read',
    navKey: 'dashboard',
  },
  'travel.reports.summary': {
    category: 'reporting',
    kind: 'summarize',
    permission: 'travel.reports.read',
    needsWord: PROFIT_WORDS,
    navKey: 'reports',
    optionalSlots: [PERIOD_SLOT],
  },
  'travel.programme.templates': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.itineraries.read',
    navKey: 'itineraries',
  },
  'travel.programme.fill': {
    category: 'operations',
    kind: 'action',
    permission: 'travel.itineraries.update',
    risk: 'sensitive',
    navKey: 'dockets',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.advances.open': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.money.read',
    navKey: 'dockets',
  },
  'travel.advances.settle': {
    category: 'operations',
    kind: 'action',
    permission: 'travel.advances.update',
    risk: 'sensitive',
    navKey: 'dockets',
    optionalSlots: [RECORD_SLOT],
  },
})
