/*
 * Compares this week's figures with the previous ones and shapes them for the answer. The server
 * sends a flat list of figures, each with a key and an app; weekFigures turns it into an ordered,
 * limited list of rows, and weekAnswer then picks one row for each key from it. A row carries both
 * values and a word for the direction of change, whether the figure is money or a plain count.
 */
import type { Money } from '../../../../model/handler'
import { moneyOf } from '../../../../model/money'
import { DASH, dateAt, readArray, readNumber, readString } from '../../../../model/readers'
import { groupsBy, largestFirst, sumOf } from '../../../../model/rows'
import { appOf, appParam, hiddenAppsWord } from './shared'

const MAX_ROWS = 8

type Figure = number | Money

function weekChange(current: number, previous: number) {
  if (current === previous) return { word: 'ai.week.same' }
  return { word: current > previous ? 'ai.week.up' : 'ai.week.down' }
}

/**
 * Lets weekChange compare money and counts alike; both figures of a row are of the same kind.
 */
const sizeOf = (figure: Figure) => (typeof figure === 'number' ? figure : figure.amount)

const weekRow = (figure: unknown, current: Figure, previous: Figure) => ({
  key: readString(figure, 'key'),
  app: appOf(figure),
  current,
  previous,
  change: weekChange(sizeOf(current), sizeOf(previous)),
})

const moneyRow = (figure: unknown) => weekRow(figure, moneyOf(figure, 'current'), moneyOf(figure, 'previous'))

const countRow = (figure: unknown) => weekRow(figure, readNumber(figure, 'current'), readNumber(figure, 'previous'))

/**
 * No figures give no row at all rather than a row of zeros, so the answer can show a dash. The
 * single row takes its key and app from the first figure.
 */
const summedRow = (figures: readonly unknown[], current: string, previous: string) =>
  figures.slice(0, 1).map(first => weekRow(first, sumOf(figures, current), sumOf(figures, previous)))

/** Counts are added across apps; money never is. */
function weekFigures(result: unknown) {
  const figuresOf = (key: string) => readArray(result, 'figures').filter(figure => readString(figure, 'key') === key)
  // The comparison becomes 1 for the primary app and 0 for the others, so sorting by size puts the
  // primary first.
  const primaryFirst = (key: string) =>
    largestFirst(figuresOf(key), figure => Number(appOf(figure) === readString(result, 'primary')))
  // Sold keeps one app and collected one row for each app, as their money can't be added. The cut
  // at MAX_ROWS falls on the end of this list, so quotation rows are the first to go.
  return [
    ...primaryFirst('sold').slice(0, 1).map(moneyRow),
    ...[...groupsBy(primaryFirst('collected'), appOf).values()].map(([first]) => moneyRow(first)),
    ...summedRow(figuresOf('newlyOverdue'), 'currentCount', 'previousCount'),
    ...summedRow(figuresOf('newCustomers'), 'current', 'previous'),
    ...primaryFirst('quotesSent').map(countRow),
    ...primaryFirst('quotesWon').map(countRow),
  ].slice(0, MAX_ROWS)
}

export function weekAnswer(result: unknown) {
  const rows = weekFigures(result)
  // Takes the first row with the key, which for figures listed by app is the primary's if it has
  // one.
  const rowOf = (key: string) => rows.find(row => row.key === key)
  // A current value of 0 is kept; only a missing row becomes a dash.
  const currentOf = (key: string) => rowOf(key)?.current ?? DASH
  const sold = rowOf('sold')
  return {
    from: dateAt(result, 'period.from') ?? DASH,
    sold: currentOf('sold'),
    soldBefore: sold?.previous ?? DASH,
    change: sold?.change ?? DASH,
    app: appParam(sold?.app ?? ''),
    collected: currentOf('collected'),
    overdue: currentOf('newlyOverdue'),
    customers: currentOf('newCustomers'),
    sent: currentOf('quotesSent'),
    won: currentOf('quotesWon'),
    coming: sumOf(readArray(result, 'coming.sources'), 'count'),
    hidden: hiddenAppsWord(result),
  }
}
