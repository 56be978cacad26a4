/*
 * Answers two questions about social posts: those of the current week and those with the status
 * 'ready'. Both read the same call through postsLookup and differ only in the query and in the key
 * for an empty result.
 */
import { wholeCharacters } from '@velto/core/cut-text'
import { addDays, startOfWeek } from '../../../../dates'
import { utcTodayOf } from '../../../model/days'
import type { HandlerContext, LookupHandler, SomeHandlersOf } from '../../../model/handler'
import { namedRows } from '../../../model/lists'
import { readArray, readString } from '../../../model/readers'
import type { MARKETING } from '../intents'

/** By the UTC calendar. */
function mondayWeekOf(now: Date | undefined) {
  const from = startOfWeek(utcTodayOf({ now }), 1)
  // The end is the Sunday itself: on Wednesday the 14th the week runs from the 12th to the 18th.
  return { from, to: addDays(from, 6) }
}

const socialPostsAnswer = (result: unknown) =>
  namedRows(readArray(result, 'data'), post => wholeCharacters(readString(post, 'title'), 80))

/**
 * queryOf runs at each lookup, not when the handlers are built, so the week follows the context's
 * current time.
 */
const postsLookup = (nothingKey: string, queryOf: (context: HandlerContext) => object): LookupHandler => ({
  kind: 'lookup',
  reads: ['marketingSocial.list'],
  nothingKey,
  async lookup(_, context) {
    const params = socialPostsAnswer(await context.read('marketingSocial.list', queryOf(context)))
    // Null instead of a total of 0 leaves the reply to nothingKey.
    return params.total > 0 ? { params } : null
  },
})

export const SOCIAL_HANDLERS = {
  'marketing.social.week': postsLookup('ai.write.socialWeek.none', ({ now }) => mondayWeekOf(now)),
  'marketing.social.waiting': postsLookup('ai.write.socialWaiting.none', () => ({ status: 'ready' })),
} satisfies SomeHandlersOf<typeof MARKETING>
