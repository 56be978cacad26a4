/*
 * Binds the filing calendar, the practice summary and the clients screen to their read calls. The
 * calendar takes today from the context and looks 30 days ahead, the same span its intent
 * description promises, so the two must change together.
 */
import { callHandler, listHandler, todayArg } from '../../../model/builders'
import { todayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { TAXOFFICE } from '../intents'
import { summaryAnswer } from './answers'

export const TAXOFFICE_QUESTIONS = {
  'taxoffice.calendar.due': listHandler('taxoffice.calendar.list', (_, context) => [
    { today: todayOf(context), withinDays: 30 },
  ]),
  'taxoffice.summary.show': callHandler('taxoffice.summary', todayArg, summaryAnswer),

  'taxoffice.screen.clients': screenHandler('taxoffice.clients.list', {}, ['clients']),
} satisfies SomeHandlersOf<typeof TAXOFFICE>
