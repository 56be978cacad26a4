import { defineIntents } from '../../../model/define-intents'
import { PLATFORM_SETUP_EXAMPLES } from '../examples/setup'

export const PLATFORM_SETUP = defineIntents('platform', PLATFORM_SETUP_EXAMPLES, {
  'platform.setup.checklist': {
    category: 'company',
    kind: 'summarize',
    description:
      'Say how many steps of the company set-up checklist are done and which are still open; nothing is changed.',
    permission: 'platform.company.read',
  },
  'platform.starterGroups.list': {
    category: 'company',
    kind: 'query_list',
    description:
      'Name the starter groups, such as front desk or accounts, that the company can give people for its apps; nothing is changed.',
    permission: 'platform.roles.read',
  },
  'platform.firstRun.guide': {
    category: 'company',
    kind: 'summarize',
    description: 'Say how many steps of the set-up guide are done and which are still open.',
    permission: 'platform.company.read',
  },
  'platform.starter.offered': {
    category: 'company',
    kind: 'summarize',
    description: 'Say which starter content the company can still add, and which it has added.',
    permission: 'platform.company.read',
  },
  'platform.migration.status': {
    category: 'settings',
    kind: 'query_search',
    description:
      "Show what the open migration's upload holds: its files, its tables and what each was recognised as; it only reads.",
    permission: 'platform.migration.read',
  },
  'platform.migration.plan': {
    category: 'settings',
    kind: 'query_search',
    description:
      'Show what the migration plan would create, match and refuse, and what cannot move yet; it only reads.',
    permission: 'platform.migration.read',
  },
  'platform.migration.approve': {
    category: 'settings',
    kind: 'action',
    description:
      'Approve one confirmed section of the migration plan, shown on a card first and created only on approval.',
    permission: 'platform.migration.import',
    risk: 'sensitive',
  },
  'platform.migration.connections': {
    category: 'migration',
    kind: 'query_list',
    description:
      "Name the old systems that are connected for moving data in, never a connection's key; nothing is changed.",
    permission: 'platform.migration.read',
  },
})
