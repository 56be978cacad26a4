import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { PLATFORM_COMPANY_EXAMPLES } from '../examples/company'

export const PLATFORM_COMPANY = defineIntents('platform', PLATFORM_COMPANY_EXAMPLES, {
  'platform.auditors.list': {
    category: 'people',
    kind: 'query_list',
    permission: 'platform.users.read',
  },
  'platform.apiKeys.describe': {
    category: 'operations',
    kind: 'query_search',
    permission: 'platform.apps.read',
    optionalSlots: [QUERY_SLOT],
  },
  'platform.payments.recent': {
    category: 'finance',
    kind: 'query_list',
    permission: 'platform.payments.read',
  },
  'platform.mainCurrency.canChange': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.currencies.read',
  },
  'platform.currencies.freshness': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.currencies.read',
  },
  'platform.storage.mine': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.ownSeat.read',
    ownSeat: true,
  },
  'platform.storage.people': {
    category: 'people',
    kind: 'query_list',
    permission: 'platform.users.read',
  },
})
