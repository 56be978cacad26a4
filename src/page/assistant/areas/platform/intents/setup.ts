import { defineIntents } from '../../../model/define-intents'
import { PLATFORM_SETUP_EXAMPLES } from '../examples/setup'

export const PLATFORM_SETUP = defineIntents('platform', PLATFORM_SETUP_EXAMPLES, {
  'platform.setup.checklist': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.company.read',
  },
  'platform.starterGroups.list': {
    category: 'company',
    kind: 'query_list',
    permission: 'platform.roles.read',
  },
  'platform.firstRun.guide': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.company.read',
  },
  'platform.starter.offered': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.company.read',
  },
  'platform.migration.status': {
    category: 'settings',
    kind: 'query_search',
    permission: 'platform.migration.read',
  },
  'platform.migration.plan': {
    category: 'settings',
    kind: 'query_search',
    permission: 'platform.migration.read',
  },
  'platform.migration.approve': {
    category: 'settings',
    kind: 'action',
    permission: 'platform.migration.import',
    risk: 'sensitive',
  },
  'platform.migration.connections': {
    category: 'migration',
    kind: 'query_list',
    permission: 'platform.migration.read',
  },
})
