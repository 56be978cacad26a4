import { defineIntents } from '../../model/define-intents'
import { INSIGHT_EXAMPLES } from './examples'
import { INSIGHT_SCREENS } from './screens'

const INTENTS = defineIntents('insight', INSIGHT_EXAMPLES, {
  'insight.views.list': {
    category: 'analysis',
    kind: 'query_list',
    permission: 'insight.views.read',
    navKey: 'views',
  },
  'insight.datasets.list': {
    category: 'analysis',
    kind: 'query_list',
    permission: 'insight.datasets.read',
    navKey: 'explore',
  },
  'insight.reports.list': {
    category: 'analysis',
    kind: 'query_list',
    permission: 'insight.views.read',
    navKey: 'reports',
  },
})

export const INSIGHT = { ...INTENTS, ...INSIGHT_SCREENS }
