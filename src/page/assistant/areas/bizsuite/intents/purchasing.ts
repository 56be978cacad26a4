import { defineIntents } from '../../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT } from '../../../model/slots'
import { BIZSUITE_PURCHASING_EXAMPLES } from '../examples/purchasing'

export const BIZSUITE_PURCHASING = defineIntents('bizsuite', BIZSUITE_PURCHASING_EXAMPLES, {
  'bizsuite.purchaseorders.create': {
    category: 'procurement',
    kind: 'action',
    description:
      'Draft a purchase order (supplier, date, lines) on a card, saved as a draft when the card is approved.',
    permission: 'bizsuite.purchasing.create',
    risk: 'sensitive',
    navKey: 'purchase-orders',
    answerTemplateKey: 'ai.answer.bizsuite.purchaseorders.card',
  },
  'bizsuite.purchaseorders.open': {
    category: 'procurement',
    kind: 'query_list',
    description: 'Purchase orders that are with suppliers, neither confirmed nor received.',
    permission: 'bizsuite.purchasing.read',
    navKey: 'purchase-orders',
  },
  'bizsuite.requisitions.request': {
    category: 'procurement',
    kind: 'action',
    description: 'Draft a purchase request for the item named. Always confirmed, with the item shown first.',
    permission: 'bizsuite.requisitions.create',
    risk: 'sensitive',
    navKey: 'requisitions',
    requiredSlots: [NAME_SLOT],
  },
  'bizsuite.requisitions.mine': {
    category: 'procurement',
    kind: 'query_list',
    description:
      'The person\'s own purchase requests and their state. Trigger on "my purchase requests", "my requisitions".',
    permission: 'bizsuite.requisitions.read',
    navKey: 'requisitions',
  },
  'bizsuite.requisitions.toapprove': {
    category: 'procurement',
    kind: 'query_list',
    description:
      'Purchase requests that await the person\'s approval. Read only. Trigger on "requisitions to approve".',
    permission: 'bizsuite.requisitions.read',
    navKey: 'requisitions',
  },
  'bizsuite.billDrafts.list': {
    category: 'purchasing',
    kind: 'query_list',
    description:
      'The supplier bill drafts made from purchase orders and not issued yet, and how many wait for approval; nothing is changed.',
    permission: 'bizsuite.purchasing.read',
    navKey: 'purchase-orders',
    optionalSlots: [QUERY_SLOT],
  },
  'bizsuite.billDrafts.open': {
    category: 'purchasing',
    kind: 'query_search',
    description: 'Find one supplier bill draft and only open its purchase order; nothing is changed or issued.',
    permission: 'bizsuite.purchasing.read',
    navKey: 'purchase-orders',
    optionalSlots: [QUERY_SLOT],
  },
})
