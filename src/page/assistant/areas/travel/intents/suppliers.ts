import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { TRAVEL_SUPPLIERS_EXAMPLES } from '../examples/suppliers'

export const TRAVEL_SUPPLIERS = defineIntents('travel', TRAVEL_SUPPLIERS_EXAMPLES, {
  'travel.suppliers.search': {
    category: 'operations',
    kind: 'query_search',
    permission: 'travel.suppliers.read',
    navKey: 'suppliers',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.suppliers.byKind': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.suppliers.read',
    navKey: 'suppliers',
  },
  'travel.services.catalogue': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.suppliers.read',
    navKey: 'suppliers',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.services.unconfirmed': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.dockets.read',
    navKey: 'suppliers',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.services.confirm': {
    category: 'operations',
    kind: 'action',
    permission: 'travel.dockets.update',
    risk: 'sensitive',
    navKey: 'suppliers',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.services.vouchers': {
    category: 'operations',
    kind: 'query_list',
    permission: 'travel.dockets.read',
    navKey: 'suppliers',
  },
  'travel.insurance.policies': {
    category: 'operations',
    kind: 'query_search',
    permission: 'travel.insurance.read',
    navKey: 'insurance',
    optionalSlots: [QUERY_SLOT],
  },
})
