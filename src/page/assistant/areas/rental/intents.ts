import { defineIntents } from '../../model/define-intents'
import { NAME_SLOT, QUANTITY_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { RENTAL_EXAMPLES } from './examples'
import { RENTAL_SCREENS } from './screens'

const INTENTS = defineIntents('rental', RENTAL_EXAMPLES, {
  'rental.bookings.create': {
    category: 'operations',
    kind: 'action',
    permission: 'rental.bookings.update',
    risk: 'write',
    navKey: 'bookings',
  },
  'rental.bookings.price': {
    category: 'operations',
    kind: 'query_search',
    permission: 'rental.bookings.read',
    alsoRequires: ['rental.catalogue.read'],
    navKey: 'bookings',
    optionalSlots: [QUANTITY_SLOT, NAME_SLOT],
  },
  'rental.bookings.out': {
    category: 'operations',
    kind: 'query_list',
    permission: 'rental.bookings.read',
    navKey: 'bookings',
  },
  'rental.bookings.reserved': {
    category: 'operations',
    kind: 'query_list',
    permission: 'rental.bookings.read',
    navKey: 'bookings',
  },
  'rental.bookings.reassign': {
    category: 'bookings',
    kind: 'action',
    permission: 'rental.bookings.update',
    risk: 'sensitive',
    navKey: 'bookings',
  },
  'rental.requests.confirm': {
    category: 'operations',
    kind: 'action',
    permission: 'rental.bookings.update',
    risk: 'sensitive',
    navKey: 'bookings',
    optionalSlots: [RECORD_SLOT, NAME_SLOT],
  },
  'rental.assets.search': {
    category: 'operations',
    kind: 'query_search',
    permission: 'rental.assets.read',
    navKey: 'fleet',
    requiredSlots: [QUERY_SLOT],
  },
  'rental.folios.open': {
    category: 'finance',
    kind: 'query_list',
    permission: 'rental.folios.read',
    navKey: 'charges',
  },
  'rental.dashboard.today': {
    category: 'operations',
    kind: 'summarize',
    permission: 'rental.bookings.read',
    navKey: 'dashboard',
  },
  'rental.renters.hires': {
    category: 'screen',
    kind: 'query_list',
    permission: 'rental.bookings.read',
    navKey: 'renters',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.screen.forRecord',
  },
  'rental.charges.void': {
    category: 'charges',
    kind: 'action',
    permission: 'rental.folios.update',
    risk: 'sensitive',
    navKey: 'charges',
  },
})

export const RENTAL = { ...INTENTS, ...RENTAL_SCREENS }
