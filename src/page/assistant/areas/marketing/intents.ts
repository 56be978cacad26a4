import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { MARKETING_EXAMPLES } from './examples'
import { MARKETING_SCREENS } from './screens'

const INTENTS = defineIntents('marketing', MARKETING_EXAMPLES, {
  'marketing.social.week': {
    category: 'sales',
    kind: 'query_list',
    permission: 'marketing.social.read',
    navKey: 'social',
  },
  'marketing.social.waiting': {
    category: 'sales',
    kind: 'query_list',
    permission: 'marketing.social.read',
    navKey: 'social',
  },
  'marketing.summary.show': {
    category: 'sales',
    kind: 'summarize',
    permission: 'marketing.pieces.read',
    navKey: 'summary',
  },
  'marketing.campaigns.results': {
    category: 'sales',
    kind: 'summarize',
    permission: 'marketing.pieces.read',
    navKey: 'campaigns',
  },
  'marketing.sending.status': {
    category: 'sales',
    kind: 'summarize',
    permission: 'marketing.campaigns.read',
    navKey: 'campaigns',
  },
  'marketing.consent.standing': {
    category: 'consent',
    kind: 'query_search',
    permission: 'marketing.consents.read',
    alsoRequires: ['marketing.audiences.read'],
    navKey: 'consent',
    optionalSlots: [QUERY_SLOT],
  },
  'marketing.imports.refused': {
    category: 'audiences',
    kind: 'query_search',
    permission: 'marketing.audiences.read',
    navKey: 'audiences',
    optionalSlots: [QUERY_SLOT],
  },
})

export const MARKETING = { ...INTENTS, ...MARKETING_SCREENS }
