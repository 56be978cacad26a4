import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { PLATFORM_COMPANY_EXAMPLES } from '../examples/company'

export const PLATFORM_COMPANY = defineIntents('platform', PLATFORM_COMPANY_EXAMPLES, {
  'platform.auditors.list': {
    category: 'people',
    kind: 'query_list',
    description: 'The outside auditors with view-only access, and when each access ends.',
    permission: 'platform.users.read',
  },
  'platform.apiKeys.describe': {
    category: 'operations',
    kind: 'query_search',
    description:
      'What one API key may do: permissions, allowed requests, expiry, and its calls over 30 days. Read only. Trigger on "API key rights".',
    permission: 'platform.apps.read',
    optionalSlots: [QUERY_SLOT],
  },
  'platform.payments.recent': {
    category: 'finance',
    kind: 'query_list',
    description: 'Online customer payments by card or wallet, and whether each reached the books. Never charges.',
    permission: 'platform.payments.read',
  },
  'platform.mainCurrency.canChange': {
    category: 'company',
    kind: 'summarize',
    description: 'Say whether the main currency can be changed today and which records stop it; nothing is changed.',
    permission: 'platform.currencies.read',
  },
  'platform.currencies.freshness': {
    category: 'company',
    kind: 'summarize',
    description:
      'Say whether the daily reference rates are on and working, and which typed rates are over seven days old; nothing is changed.',
    permission: 'platform.currencies.read',
  },
  'platform.storage.mine': {
    category: 'company',
    kind: 'summarize',
    description: "Give the person's own storage figure only: used, limit and what is left; nothing is changed.",
    permission: 'platform.ownSeat.read',
    ownSeat: true,
  },
  'platform.storage.people': {
    category: 'people',
    kind: 'query_list',
    description:
      'For those who manage users, storage per person: who is nearly full and who uses the most; nothing is changed.',
    permission: 'platform.users.read',
  },
})
