/*
 * Shapes the results of the planning, schedule and shop floor calls into the numbers and names
 * that the answers show. Each answer function takes the whole result of one call; the reading and
 * counting are left to shared helpers.
 */
import { isRecord } from '@velto/api-client/json'
import { wholeCharacters } from '@velto/core/cut-text'
import { countsAt } from '../../../model/builders'
import { namedRows } from '../../../model/lists'
import { dateAt, readArray, readNumber, readRecords, readString, readTexts } from '../../../model/readers'
import { firstNames } from '../../../model/rows'

/**
 * Falls back to the SKU when the name is empty. Trimming comes before the cut, so outer spaces
 * don't use up the 60 characters.
 */
export const itemName = (item: unknown): string =>
  wholeCharacters((readString(item, 'name') || readString(item, 'sku')).trim(), 60)

export function shortagesAnswer(result: unknown) {
  // Only a literal true counts, so a row without the flag is not reported as short.
  const short = readRecords(result, 'rows').filter(row => row.short === true)
  // Counts over all the short rows, whichever of them namedRows puts into words.
  return { ...namedRows(short, itemName), noSupplier: short.filter(row => !isRecord(row.supplier)).length }
}

/** A day that got ahead doesn't make up for one that fell behind. */
export function scheduleBehindAnswer(result: unknown) {
  const today = readString(result, 'businessDate')
  const days = readArray(result, 'days').map(day => ({
    date: readString(day, 'date'),
    planned: readNumber(day, 'planned'),
    posted: readNumber(day, 'posted'),
  }))
  // Without an entry for today both numbers are 0.
  const { planned = 0, posted = 0 } = days.find(({ date }) => date === today) ?? {}
  // Dates are compared as text, which puts them in order only while they are written year first
  // with padded months and days.
  const earlier = days.filter(({ date }) => date < today)
  // With 10 planned and 7 posted on one day, then 5 planned and 9 posted on the next, behind is 3
  // + 0 = 3, not -1.
  return { planned, posted, behind: earlier.reduce((sum, day) => sum + Math.max(0, day.planned - day.posted), 0) }
}

const shopFloorCounts = countsAt({
  started: 'started',
  reports: 'reports',
  finished: 'finished',
  running: 'runningNow',
  paused: 'pausedNow',
  scrap: 'scrapReported',
})

/**
 * Blank operator names go before firstNames picks, so they can't take the place of a real one.
 */
export const shopFloorAnswer = (result: unknown) => ({
  date: dateAt(result, 'date'),
  ...shopFloorCounts(result),
  operators: firstNames(readTexts(result, 'operators').filter(name => name.trim())),
})
