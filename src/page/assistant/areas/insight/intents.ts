import { defineIntents } from '../../model/define-intents'
import { INSIGHT_EXAMPLES } from './examples'
import { INSIGHT_SCREENS } from './screens'

const INTENTS = defineIntents('insight', INSIGHT_EXAMPLES, {
  'insight.views.list': {
    category: 'analysis',
    kind: 'query_list',
    description: 'The saved views and reports of the analysis app. Trigger on "saved views", "my analyses".',
    permission: 'insight.views.read',
    navKey: 'views',
  },
  'insight.datasets.list': {
    category: 'analysis',
    kind: 'query_list',
    description:
      'The data sets that are open to analysis in the analysis app. Trigger on "data sets", "what can I analyse".',
    permission: 'insight.datasets.read',
    navKey: 'explore',
  },
  'insight.reports.list': {
    category: 'analysis',
    kind: 'query_list',
    description: 'The ready-made reports of the analysis app. Trigger on "ready-made reports".',
    permission: 'insight.views.read',
    navKey: 'reports',
  },
})

export const INSIGHT = { ...INTENTS, ...INSIGHT_SCREENS }
