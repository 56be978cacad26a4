/*
 * Defines how the assistant finds travellers, lists passports and visas about to expire, and
 * changes a traveller's data. defineIntents gets the entries together with the app name and the
 * examples, and the reading and the changing entries are kept apart by permission and risk.
 */
import { defineIntents } from '../../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT } from '../../../model/slots'
import { TRAVEL_TRAVELLERS_EXAMPLES } from '../examples/travellers'

/**
 * Someone with travel.travellers.read is offered the first two entries only. The two actions need
 * travel.travellers.update and, being 'sensitive', config.allowSensitive too.
 */
export const TRAVEL_TRAVELLERS = defineIntents('travel', TRAVEL_TRAVELLERS_EXAMPLES, {
  'travel.travellers.find': {
    category: 'sell',
    kind: 'query_search',
    description: 'Find a traveller by name; trigger on "find traveller".',
    permission: 'travel.travellers.read',
    navKey: 'travellers',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.travellers.expiring': {
    category: 'sell',
    kind: 'query_list',
    description:
      'List the travellers whose passport or visa expires in the coming months; trigger on "expiring passports".',
    permission: 'travel.travellers.read',
    navKey: 'travellers',
  },
  'travel.travellers.addPassport': {
    category: 'sell',
    kind: 'action',
    description: 'Add a passport, with its number and expiry date, to the traveller named, once the person approves.',
    permission: 'travel.travellers.update',
    risk: 'sensitive',
    navKey: 'travellers',
    optionalSlots: [NAME_SLOT],
  },
  'travel.travellers.linkCompanion': {
    category: 'sell',
    kind: 'action',
    description: 'Link the two travellers named as travelling together, once the person approves.',
    permission: 'travel.travellers.update',
    risk: 'sensitive',
    navKey: 'travellers',
  },
})
