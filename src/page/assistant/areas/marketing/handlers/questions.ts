/*
 * Maps the marketing questions that need one call and no input to that call and the shaping of its
 * result.
 */
import { callHandler, countsAt, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { MARKETING } from '../intents'
import { latestSendAnswer, sendingAnswer } from './answers'

/**
 * The summary and the campaign results use the same 'marketing.summary' call: one picks counts by
 * dotted path, the other reads recentSends. A change to that result therefore touches both
 * answers.
 */
export const MARKETING_QUESTIONS = {
  'marketing.summary.show': callHandler(
    'marketing.summary',
    noArgs,
    countsAt({
      published: 'pieces.published',
      sent: 'campaigns.sent',
      scheduled: 'campaigns.scheduled',
      audiences: 'audiences.count',
      responses: 'responses.lastThirtyDays',
    }),
  ),
  'marketing.campaigns.results': callHandler('marketing.summary', noArgs, latestSendAnswer),
  'marketing.sending.status': callHandler('marketing.sending.get', noArgs, sendingAnswer),

  'marketing.screen.pieces': screenHandler('marketing.pieces.list'),
  'marketing.screen.audiences': screenHandler('marketing.audiences.list'),
  'marketing.screen.consent': screenHandler('marketing.consent.wordings'),
} satisfies SomeHandlersOf<typeof MARKETING>
