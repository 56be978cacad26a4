import { defineIntents } from '../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT } from '../../model/slots'
import { CRM_EXAMPLES } from './examples'
import { CRM_SCREENS } from './screens'

const INTENTS = defineIntents('crm', CRM_EXAMPLES, {
  'crm.deals.stages': {
    category: 'sell',
    kind: 'query_list',
    permission: 'crm.deals.read',
    navKey: 'deals',
  },
  'crm.deals.create': {
    category: 'crm',
    kind: 'action',
    permission: 'crm.deals.create',
    risk: 'sensitive',
    navKey: 'deals',
  },
  'crm.deals.moveStage': {
    category: 'deals',
    kind: 'action',
    permission: 'crm.deals.update',
    risk: 'sensitive',
    navKey: 'deals',
  },
  'crm.deals.nextStep': {
    category: 'deals',
    kind: 'action',
    permission: 'crm.deals.update',
    risk: 'sensitive',
    navKey: 'deals',
  },
  'crm.deals.history': {
    category: 'deals',
    kind: 'query_search',
    permission: 'crm.deals.read',
    navKey: 'deals',
    optionalSlots: [QUERY_SLOT],
  },
  'crm.parties.create': {
    category: 'crm',
    kind: 'action',
    permission: 'crm.parties.create',
    risk: 'sensitive',
    navKey: 'contacts',
  },
  'crm.parties.remove': {
    category: 'crm',
    kind: 'action',
    permission: 'crm.parties.delete',
    alsoRequires: ['crm.parties.read'],
    risk: 'sensitive',
    navKey: 'contacts',
    optionalSlots: [NAME_SLOT],
  },
  'crm.parties.role': {
    category: 'crm',
    kind: 'action',
    permission: 'crm.parties.update',
    alsoRequires: ['crm.parties.read'],
    risk: 'sensitive',
    navKey: 'contacts',
    optionalSlots: [NAME_SLOT],
  },
  'crm.parties.search': {
    category: 'crm',
    kind: 'query_search',
    permission: 'crm.parties.read',
    navKey: 'contacts',
    requiredSlots: [QUERY_SLOT],
  },
  'crm.parties.timeline': {
    category: 'screen',
    kind: 'query_list',
    permission: 'crm.parties.read',
    navKey: 'contacts',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.screen.forRecord',
  },
  'crm.duplicates.find': {
    category: 'crm',
    kind: 'summarize',
    permission: 'crm.parties.delete',
    navKey: 'contacts',
  },
  'crm.leads.suggest': {
    category: 'crm',
    kind: 'summarize',
    permission: 'crm.parties.create',
    navKey: 'leads',
  },
  'crm.summary.show': {
    category: 'crm',
    kind: 'summarize',
    permission: 'crm.parties.read',
    navKey: 'contacts',
  },
  'crm.signatures.waiting': {
    category: 'crm',
    kind: 'summarize',
    permission: 'crm.parties.read',
    navKey: 'signatures',
  },
  'crm.signatures.signed': {
    category: 'signatures',
    kind: 'query_list',
    permission: 'crm.parties.read',
    navKey: 'signatures',
  },
  'crm.reviews.ready': {
    category: 'crm',
    kind: 'summarize',
    permission: 'crm.parties.read',
    navKey: 'contacts',
  },
  'crm.funnel.show': {
    category: 'crm',
    kind: 'summarize',
    permission: 'crm.parties.read',
    navKey: 'contacts',
  },
})

export const CRM = { ...INTENTS, ...CRM_SCREENS }
