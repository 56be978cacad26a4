/*
 * Defines what the assistant can be asked about travel suppliers and the services they provide,
 * from menus and entry fees to confirmations, vouchers and insurance policies. Each entry is keyed
 * by its intent id and states the permission that the check in catalog/available.ts tests, plus
 * the slots, if it has any. The app name and the example sentences go to defineIntents beside the
 * entries, so the entries themselves carry neither.
 */
import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT, RECORD_SLOT } from '../../../model/slots'
import { TRAVEL_SUPPLIERS_EXAMPLES } from '../examples/suppliers'

/**
 * The permission does not follow from the id: travel.services.unconfirmed asks for
 * travel.dockets.read, so holding travel.suppliers.read alone does not get it offered.
 * travel.services.confirm is the one action here, and its 'sensitive' risk makes it depend on
 * config.allowSensitive as well as on travel.dockets.update.
 */
export const TRAVEL_SUPPLIERS = defineIntents('travel', TRAVEL_SUPPLIERS_EXAMPLES, {
  'travel.suppliers.search': {
    category: 'operations',
    kind: 'query_search',
    description:
      'Find travel suppliers by name or by kind (hotel, guide, transfer, restaurant, site, shop, activity and the like).',
    permission: 'travel.suppliers.read',
    navKey: 'suppliers',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.suppliers.byKind': {
    category: 'operations',
    kind: 'query_list',
    description: 'Count and name the travel suppliers of the kind that the sentence names; nothing is changed.',
    permission: 'travel.suppliers.read',
    navKey: 'suppliers',
  },
  'travel.services.catalogue': {
    category: 'operations',
    kind: 'query_list',
    description: 'List the restaurant menus and site entry fees on file, for one supplier or by name.',
    permission: 'travel.suppliers.read',
    navKey: 'suppliers',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.services.unconfirmed': {
    category: 'operations',
    kind: 'query_list',
    description: 'List the docket services that suppliers still have to confirm; trigger on "unconfirmed services".',
    permission: 'travel.dockets.read',
    navKey: 'suppliers',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.services.confirm': {
    category: 'operations',
    kind: 'action',
    description:
      "Record a supplier's confirmation of a docket service, with who confirmed and their number, once the person approves.",
    permission: 'travel.dockets.update',
    risk: 'sensitive',
    navKey: 'suppliers',
    optionalSlots: [RECORD_SLOT],
  },
  'travel.services.vouchers': {
    category: 'operations',
    kind: 'query_list',
    description: 'List the confirmed services whose vouchers are ready to print; trigger on "vouchers to print".',
    permission: 'travel.dockets.read',
    navKey: 'suppliers',
  },
  'travel.insurance.policies': {
    category: 'operations',
    kind: 'query_search',
    description:
      'Find the travel insurance policies sold: which end soon, or whether a traveller is insured, with the cover dates.',
    permission: 'travel.insurance.read',
    navKey: 'insurance',
    optionalSlots: [QUERY_SLOT],
  },
})
