import { defineIntents } from '../../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT } from '../../../model/slots'
import { TRAVEL_TRAVELLERS_EXAMPLES } from '../examples/travellers'

export const TRAVEL_TRAVELLERS = defineIntents('travel', TRAVEL_TRAVELLERS_EXAMPLES, {
  'travel.travellers.find': {
    category: 'sell',
    kind: 'query_search',
    permission: 'travel.travellers.read',
    navKey: 'travellers',
    optionalSlots: [QUERY_SLOT],
  },
  'travel.travellers.expiring': {
    category: 'sell',
    kind: 'query_list',
    permission: 'travel.travellers.read',
    navKey: 'travellers',
  },
  'travel.travellers.addPassport': {
    category: 'sell',
    kind: 'action',
    permission: 'travel.travellers.update',
    risk: 'sensitive',
    navKey: 'travellers',
    optionalSlots: [NAME_SLOT],
  },
  'travel.travellers.linkCompanion': {
    category: 'sell',
    kind: 'action',
    permission: 'travel.travellers.update',
    risk: 'sensitive',
    navKey: 'travellers',
  },
})
