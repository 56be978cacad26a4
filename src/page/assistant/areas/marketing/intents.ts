/*
 * Describes what the assistant can be asked about marketing: social posts, campaign results,
 * sending checks, consent and refused import lines. Each entry pairs a description with the
 * permission it needs and a navKey, and the example phrases come in separately through
 * MARKETING_EXAMPLES. The merged MARKETING object adds the plain screens, so one map covers both.
 */
import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { MARKETING_EXAMPLES } from './examples'
import { MARKETING_SCREENS } from './screens'

/**
 * None of these intents is an action, so none carries a risk level; the descriptions say outright
 * that nothing is posted or changed. Keep that wording true when an entry changes.
 * marketing.consent.standing names a second permission in alsoRequires, because one permission
 * does not cover both consents and audiences. The query slot is optional there and on refused
 * imports, so a question that names no contact or audience still fits.
 */
const INTENTS = defineIntents('marketing', MARKETING_EXAMPLES, {
  'marketing.social.week': {
    category: 'sales',
    kind: 'query_list',
    description:
      'The social posts planned for this week, Monday to Sunday, of any status, with their titles. Read only: the platform never posts by itself, and approving stays with a person.',
    permission: 'marketing.social.read',
    navKey: 'social',
  },
  'marketing.social.waiting': {
    category: 'sales',
    kind: 'query_list',
    description:
      'The social posts that a writer has sent for approval and nobody has approved yet. Read only: the platform never posts by itself, and approving stays with a person.',
    permission: 'marketing.social.read',
    navKey: 'social',
  },
  'marketing.summary.show': {
    category: 'sales',
    kind: 'summarize',
    description: 'Published pieces, sent and scheduled campaigns, audiences, and responses over 30 days.',
    permission: 'marketing.pieces.read',
    navKey: 'summary',
  },
  'marketing.campaigns.results': {
    category: 'sales',
    kind: 'summarize',
    description: 'The outcome of the latest campaign send: recipients, suppressed, failed.',
    permission: 'marketing.pieces.read',
    navKey: 'campaigns',
  },
  'marketing.sending.status': {
    category: 'sales',
    kind: 'summarize',
    description: 'Whether mailings may go out: how many of the three sending checks pass, and the hourly limit.',
    permission: 'marketing.campaigns.read',
    navKey: 'campaigns',
  },
  'marketing.consent.standing': {
    category: 'consent',
    kind: 'query_search',
    description:
      'Whether a marketing contact has agreed to be mailed, or why mail to them stopped; nothing is changed.',
    permission: 'marketing.consents.read',
    alsoRequires: ['marketing.audiences.read'],
    navKey: 'consent',
    optionalSlots: [QUERY_SLOT],
  },
  'marketing.imports.refused': {
    category: 'audiences',
    kind: 'query_search',
    description: "Why lines of an audience's latest import were refused, counted by reason; nothing is changed.",
    permission: 'marketing.audiences.read',
    navKey: 'audiences',
    optionalSlots: [QUERY_SLOT],
  },
})

/**
 * Screens are spread last and would win on a shared key. The "marketing.screen." prefix keeps the
 * two sets apart.
 */
export const MARKETING = { ...INTENTS, ...MARKETING_SCREENS }
