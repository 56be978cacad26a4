/*
 * Turns the results of setup, first-run and currency calls into params for the answer texts. The
 * exported functions accept an unknown result and read it field by field; several show a dash
 * where a number can't be known, so that it is not taken for zero. `progressOf` serves both step
 * lists, and `feedState` and `rateText` supply the answer on exchange rates. No data is fetched
 * here, and the one outside input is the clock.
 */
import { isRecord } from '@velto/api-client/json'
import { lookUp } from '@velto/core'
import { DAY_MS } from '../../../../dates'
import type { AnswerParams } from '../../../model/handler'
import { namedRows, NO_LIST, resultList } from '../../../model/lists'
import { DASH, isTrue, readAt, readRecords, readString, type Row, textOrNull, writtenAt } from '../../../model/readers'
import { firstNames, namedBy } from '../../../model/rows'

/**
 * Compared with "more than" on whole days: a rate is not old at seven days, but is at eight.
 */
const STALE_RATE_DAYS = 7

/**
 * Gives message keys, not finished text. A step that is not listed here has no title, and the
 * guide's answer leaves it out of the open steps while still counting it.
 */
const FIRST_RUN_STEP_TITLES = lookUp({
  company: 'firstRun.step.company.title',
  tax: 'firstRun.step.tax.title',
  colleague: 'firstRun.step.colleague.title',
  app: 'firstRun.step.app.title',
  mail: 'firstRun.step.mail.title',
})

const STARTER_PACK_TITLES = lookUp({
  units: 'starter.pack.units.title',
  materialsCategory: 'starter.pack.materialsCategory.title',
  posCategory: 'starter.pack.posCategory.title',
  bookingHours: 'starter.pack.bookingHours.title',
  crmPipeline: 'starter.pack.crmPipeline.title',
})

/** The answer's text picks its first sentence by these numbers. */
const FEED = { off: 0, working: 1, failed: 2, mainNotOnFeed: 3, notFetchedYet: 4 }

const keyOf = namedBy('key')

/**
 * A missing list gives dashes, while an empty one gives 0 of 0. Only `done: true` counts as done,
 * so three steps with one marked give 1 of 3 and two open keys.
 */
function progressOf(result: unknown, path: string) {
  if (!Array.isArray(readAt(result, path))) return { done: DASH, total: DASH, openKeys: [] }
  const steps = readRecords(result, path)
  const open = steps.filter(step => step.done !== true)
  return { done: steps.length - open.length, total: steps.length, openKeys: open.map(keyOf) }
}

/**
 * `openKeys` is taken out so that it does not end up among the params. Steps without a key still
 * count, but blank names are not shown.
 */
export function setupChecklistAnswer(result: unknown): AnswerParams {
  const { openKeys, ...counts } = progressOf(result, 'checklist')
  return { ...counts, top: { names: openKeys.filter(Boolean) } }
}

export function firstRunGuideAnswer(result: unknown): AnswerParams {
  const { openKeys, ...counts } = progressOf(result, 'steps')
  return { ...counts, open: { words: openKeys.flatMap(key => FIRST_RUN_STEP_TITLES(key) ?? []) } }
}

/**
 * A pack whose state is neither of the two, or whose key has no title, appears in neither list.
 */
export function starterOfferAnswer(result: unknown): AnswerParams {
  const titlesOf = (state: string) => ({
    words: readRecords(result, 'packs')
      .filter(pack => pack.state === state)
      .flatMap(pack => STARTER_PACK_TITLES(keyOf(pack)) ?? []),
  })
  return { available: titlesOf('available'), added: titlesOf('added') }
}

export function starterGroupsAnswer(result: unknown): AnswerParams {
  const groups = resultList(result)
  return groups ? namedRows(groups, keyOf) : NO_LIST
}

/**
 * `more` marks the count as a lower bound: 5 with `more` reads "5+". Without a count the text
 * would end in a space, which `trim` removes.
 */
function blockerText(blocker: Row): string {
  const count = `${writtenAt(blocker, 'count') ?? ''}${blocker.more === true ? '+' : ''}`
  return `${readString(blocker, 'app')} ${readString(blocker, 'kind')}: ${count}`.trim()
}

/**
 * A dash for `blocked` means that there was no usable result. A record without blockers gives 0,
 * which says that nothing stands in the way.
 */
export function mainCurrencyAnswer(result: unknown): AnswerParams {
  const blockers = readRecords(result, 'readiness.blockers')
  return {
    currency: textOrNull(result, 'mainCurrency') ?? DASH,
    blocked: isRecord(result) ? blockers.length : DASH,
    top: firstNames(blockers.map(blockerText)),
  }
}

/**
 * The order matters: a feed that is switched off is reported as off even if its last run failed.
 * After that, a failure goes before the check for a first run. The two statuses index `FEED` by
 * name, so its keys must stay spelled like them.
 */
function feedState(feed: unknown): number {
  if (!isTrue(feed, 'ecbFeedEnabled')) return FEED.off
  const status = readString(feed, 'lastStatus')
  if (status === 'failed' || status === 'mainNotOnFeed') return FEED[status]
  return textOrNull(feed, 'lastRunAt') === null ? FEED.notFetchedYet : FEED.working
}

/**
 * Puts the daily rate after the typed one if there is one, so that the user can compare the two.
 */
function rateText(entry: Row): string {
  const typed = `${readString(entry, 'currency')} ${writtenAt(entry, 'rate') ?? ''}`
  const daily = textOrNull(entry, 'feed.rate')
  return daily === null ? typed : `${typed} → ${daily}`
}

/**
 * `now` is a parameter so that a caller can fix the time from which ages are counted.
 */
export function exchangeRatesAnswer(result: unknown, now = Date.now()): AnswerParams {
  if (!isRecord(result)) return { feed: FEED.notFetchedYet, main: DASH, old: DASH, ...NO_LIST }
  // The main currency is left out, as are currencies that are not enabled or whose rate is null.
  const inUse = readRecords(result, 'currencies').filter(
    ({ isMain, enabled, rate }) => isMain !== true && enabled === true && rate !== null,
  )
  // Whole days are counted, so 7 days and 23 hours give 7, which is not old yet. A date that can't
  // be parsed gives NaN, which fails the comparison, so that rate is not listed as old.
  const ageInDays = (entry: Row) => Math.floor((now - Date.parse(readString(entry, 'asOf'))) / DAY_MS)
  const old = inUse.filter(entry => entry.source === 'manual' && ageInDays(entry) > STALE_RATE_DAYS)
  return {
    feed: feedState(result.feed),
    main: textOrNull(result, 'mainCurrency') ?? DASH,
    total: inUse.length,
    old: old.length,
    top: firstNames(old.map(rateText)),
  }
}
