import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { PROFIT_WORDS } from '../../../words/patterns'
import { TRAVEL_DOCKETS_EXAMPLES } from '../examples/dockets'
import { DOCKETS_LOCK_HELP } from '../help'

export const TRAVEL_DOCKETS = defineIntents('travel', TRAVEL_DOCKETS_EXAMPLES, {
  'travel.dockets.summary': {
    category: 'sell',
    kind: 'summarize',
    description:
      'How many dockets (booking files) are open, departing soon and needing attention. Trigger on "how are the dockets".',
    permission: 'travel.dashboard.read',
    navKey: 'dashboard',
  },
  'travel.dockets.unpaidDeparting': {
    category: 'sell',
    kind: 'query_list',
    description:
      'The dockets departing soon whose client still owes money: number, client and travel date. Trigger on "departing and unpaid".',
    permission: 'travel.dashboard.read',
    alsoRequires: ['travel.money.read'],
    navKey: 'dashboard',
  },
  'travel.dockets.count': {
    category: 'sell',
    kind: 'query_list',
    description: 'Count the dockets and open their list.',
    permission: 'travel.dockets.read',
    navKey: 'dockets',
  },
  'travel.dockets.lockExplain': {
    category: 'help',
    kind: 'explain',
    description:
      "Explain why a confirmed docket cannot be edited directly. Answered without the server. Never offer to change a confirmed docket's services without the amendment step.",
    permission: 'travel.dockets.read',
    navKey: 'dockets',
    explainContent: DOCKETS_LOCK_HELP,
  },
  'travel.files.forContact': {
    category: 'dockets',
    kind: 'query_search',
    description:
      'Count and name the open booking files (dockets) of the travel client named; trigger on "open files of".',
    permission: 'travel.dockets.read',
    alsoRequires: ['travel.clients.read'],
    navKey: 'dockets',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.departures.list': {
    category: 'operations',
    kind: 'query_list',
    description:
      'The travellers leaving on a given day, today by default. Trigger on "who travels today", "trips departing".',
    permission: 'travel.dockets.read',
    navKey: 'operations',
    optionalSlots: [PERIOD_SLOT],
  },
  'travel.branches.summary': {
    category: 'operations',
    kind: 'summarize',
    description: 'The open travel files per branch. Trigger on "files per branch".',
    permission: 'travel.dashboard.read',
    navKey: 'dashboard',
  },
  'travel.reports.summary': {
    category: 'reporting',
    kind: 'summarize',
    description:
      'Confirmed files, sold and profit per currency, by booked date (the last 12 months unless another period is named). Use it for travel profit and for the count and total of confirmed dockets.',
    permission: 'travel.reports.read',
    needsWord: PROFIT_WORDS,
    navKey: 'reports',
    optionalSlots: [PERIOD_SLOT],
  },
  'travel.programme.templates': {
    category: 'operations',
    kind: 'query_list',
    description: "List the agency's active day-by-day programme templates.",
    permission: 'travel.itineraries.read',
    navKey: 'itineraries',
  },
  'travel.programme.fill': {
    category: 'operations',
    kind: 'action',
    description:
      'Make the day-by-day programme of a docket that has none from its booked services, once the person approves.',
    permission: 'travel.itineraries.update',
    risk: 'sensitive',
    navKey: 'dockets',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.advances.open': {
    category: 'operations',
    kind: 'query_list',
    description: 'List the cash advances to guides that are still open.',
    permission: 'travel.money.read',
    navKey: 'dockets',
  },
  'travel.advances.settle': {
    category: 'operations',
    kind: 'action',
    description: "Settle a guide's open cash advance from its expenses once the person approves; no money is posted.",
    permission: 'travel.advances.update',
    risk: 'sensitive',
    navKey: 'dockets',
    optionalSlots: [RECORD_SLOT],
  },
})
