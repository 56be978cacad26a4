import { defineIntents } from '../../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT } from '../../../model/slots'
import { BIZSUITE_PURCHASING_EXAMPLES } from '../examples/purchasing'

export const BIZSUITE_PURCHASING = defineIntents('bizsuite', BIZSUITE_PURCHASING_EXAMPLES, {
  'bizsuite.purchaseorders.create': {
    category: 'procurement',
    kind: 'action',
    permission: 'bizsuite.purchasing.create',
    risk: 'sensitive',
    navKey: 'purchase-orders',
    answerTemplateKey: 'ai.answer.bizsuite.purchaseorders.card',
  },
  'bizsuite.purchaseorders.open': {
    category: 'procurement',
    kind: 'query_list',
    permission: 'bizsuite.purchasing.read',
    navKey: 'purchase-orders',
  },
  'bizsuite.requisitions.request': {
    category: 'procurement',
    kind: 'action',
    permission: 'bizsuite.requisitions.create',
    risk: 'sensitive',
    navKey: 'requisitions',
    requiredSlots: [NAME_SLOT],
  },
  'bizsuite.requisitions.mine': {
    category: 'procurement',
    kind: 'query_list',
    permission: 'bizsuite.requisitions.read',
    navKey: 'requisitions',
  },
  'bizsuite.requisitions.toapprove': {
    category: 'procurement',
    kind: 'query_list',
    permission: 'bizsuite.requisitions.read',
    navKey: 'requisitions',
  },
  'bizsuite.billDrafts.list': {
    category: 'purchasing',
    kind: 'query_list',
    permission: 'bizsuite.purchasing.read',
    navKey: 'purchase-orders',
    optionalSlots: [QUERY_SLOT],
  },
  'bizsuite.billDrafts.open': {
    category: 'purchasing',
    kind: 'query_search',
    permission: 'bizsuite.purchasing.read',
    navKey: 'purchase-orders',
    optionalSlots: [QUERY_SLOT],
  },
})
