/*
 * Describes to the assistant what can be asked or done in the rental area and merges it with the
 * rental screens. The entries cover bookings, online requests, assets, folios and renters, each
 * with the permission it needs and the navigation entry it belongs to. Questions and actions stand
 * side by side and are told apart by `kind`; the actions add a `risk`. The merged map is also what
 * the type of the rental handlers is checked against, so ids here and there have to agree.
 */
import { defineIntents } from '../../model/define-intents'
import { NAME_SLOT, QUANTITY_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { RENTAL_EXAMPLES } from './examples'
import { RENTAL_SCREENS } from './screens'

/**
 * Pricing asks for a second permission because its handler reads the catalogue before it requests
 * a quote. Its quantity slot is optional here, yet the handler finds nothing when the count is
 * below 1. Creating a booking is `write`, as it only opens the bookings, while moving, confirming
 * and voiding are `sensitive`. Both creating and confirming ask for `rental.bookings.update`. The
 * hires of a renter need the right to read bookings although they belong under `renters`.
 */
const INTENTS = defineIntents('rental', RENTAL_EXAMPLES, {
  'rental.bookings.create': {
    category: 'operations',
    kind: 'action',
    description:
      'Book a rental: opens the rental bookings for asset, renter and dates. Nothing is saved until the person saves.',
    permission: 'rental.bookings.update',
    risk: 'write',
    navKey: 'bookings',
  },
  'rental.bookings.price': {
    category: 'operations',
    kind: 'query_search',
    description:
      'The tariff price of an asset type for a number of its billing periods from tomorrow. Writes and reserves nothing. Trigger on "how much to hire".',
    permission: 'rental.bookings.read',
    alsoRequires: ['rental.catalogue.read'],
    navKey: 'bookings',
    optionalSlots: [QUANTITY_SLOT, NAME_SLOT],
  },
  'rental.bookings.out': {
    category: 'operations',
    kind: 'query_list',
    description: 'The rentals that are out with renters now. Trigger on "out on hire", "currently rented".',
    permission: 'rental.bookings.read',
    navKey: 'bookings',
  },
  'rental.bookings.reserved': {
    category: 'operations',
    kind: 'query_list',
    description:
      'The rentals that are reserved and not picked up yet. Trigger on "reserved rentals", "waiting for pickup".',
    permission: 'rental.bookings.read',
    navKey: 'bookings',
  },
  'rental.bookings.reassign': {
    category: 'bookings',
    kind: 'action',
    description: 'Move a rental booking to another item of the same type, on a card.',
    permission: 'rental.bookings.update',
    risk: 'sensitive',
    navKey: 'bookings',
  },
  'rental.requests.confirm': {
    category: 'operations',
    kind: 'action',
    description:
      'Confirm a waiting online booking request, found by its RQ- reference or the name on it, reserving it without sending anything. Always confirmed.',
    permission: 'rental.bookings.update',
    risk: 'sensitive',
    navKey: 'bookings',
    optionalSlots: [RECORD_SLOT, NAME_SLOT],
  },
  'rental.assets.search': {
    category: 'operations',
    kind: 'query_search',
    description:
      'Find a rental asset (vehicle, item, unit) by name or code. Trigger on "find the vehicle", "find asset".',
    permission: 'rental.assets.read',
    navKey: 'fleet',
    requiredSlots: [QUERY_SLOT],
  },
  'rental.folios.open': {
    category: 'finance',
    kind: 'query_list',
    description: 'The rental charge folios that are not settled. Trigger on "open rental accounts", "unsettled hires".',
    permission: 'rental.folios.read',
    navKey: 'charges',
  },
  'rental.dashboard.today': {
    category: 'operations',
    kind: 'summarize',
    description:
      'What is out now and overdue, and today\'s departures and returns. Trigger on "rentals today", "due back".',
    permission: 'rental.bookings.read',
    navKey: 'dashboard',
  },
  'rental.renters.hires': {
    category: 'screen',
    kind: 'query_list',
    description: 'For the renter named, count and name their bookings; nothing is changed.',
    permission: 'rental.bookings.read',
    navKey: 'renters',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.screen.forRecord',
  },
  'rental.charges.void': {
    category: 'charges',
    kind: 'action',
    description: "Void one line of a renter's open account, with a reason, on a card; nothing is refunded.",
    permission: 'rental.folios.update',
    risk: 'sensitive',
    navKey: 'charges',
  },
})

/**
 * Screens are spread last and would win over an intent with the same id; their `rental.screen.`
 * prefix keeps the two sets apart.
 */
export const RENTAL = { ...INTENTS, ...RENTAL_SCREENS }
