import { callHandler, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import { readArray } from '../../../model/readers'
import type { INSIGHT } from '../intents'

export const INSIGHT_QUESTIONS = {
  'insight.views.list': listHandler('insight.views.list', noArgs),
  'insight.datasets.list': listHandler('insight.datasets.list', noArgs),
  'insight.reports.list': callHandler('insight.reports.list', noArgs, result => ({
    total: readArray(result, 'reports').length,
  })),

  'insight.screen.dashboards': screenHandler('insight.dashboards.list', {}, ['dashboards']),
} satisfies SomeHandlersOf<typeof INSIGHT>
