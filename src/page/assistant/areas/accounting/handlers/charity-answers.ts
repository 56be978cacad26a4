// Currencies are never added together.

import { moneyText } from '../../../model/money'
import { DASH, readArray, readAt, readItems, readNumber, readOrDash, readString } from '../../../model/readers'
import { groupsBy, MAX_NAMES, spaced, sumOf } from '../../../model/rows'

const MAX_FUND_LINES = 10

/**
 * Joining no lines gives an empty string, which the dash replaces.
 */
const linesOrDash = (lines: readonly string[], separator = ' · ') => lines.join(separator) || DASH

const periodOf = (result: unknown) => ({ from: readOrDash(result, 'from'), to: readOrDash(result, 'to') })

const donorLabel = (row: unknown) => readString(row, 'donorName') || readOrDash(row, 'donorCode')

export const currencySum = (totals: unknown, field: string): number => sumOf(readArray(totals, 'currencies'), field)

/**
 * A fund is left out only when `isActive` is exactly false; one without the field stays in.
 */
export const activeFunds = (result: unknown): unknown[] =>
  readItems(result).filter(fund => readAt(fund, 'isActive') !== false)

export const fundName = spaced('code', 'name')

export function receivedAnswer(totals: unknown) {
  // Each matching row becomes its own entry, a total followed by the number of gifts in brackets,
  // so nothing is summed here.
  const ofKind = (kind: string) =>
    linesOrDash(
      readArray(totals, 'currencies')
        .filter(row => readString(row, 'kind') === kind)
        .map(row => `${moneyText(readAt(row, 'total'))} (${readNumber(row, 'gifts')})`),
    )
  return { ...periodOf(totals), totals: ofKind('money'), goods: ofKind('in_kind') }
}

export function topDonorsAnswer(ranking: unknown) {
  const groups = readArray(ranking, 'currencies').map(group => {
    const donors = readArray(group, 'rows')
      .slice(0, MAX_NAMES)
      .map(row => `${readNumber(row, 'rank')}. ${donorLabel(row)} ${moneyText(readAt(row, 'total'))}`)
    return `${readString(group, 'currency')}: ${donors.join(' · ')}`
  })
  // Currency groups need a separator of their own, since the donors inside each are already joined
  // by ' · '.
  return { ...periodOf(ranking), lines: linesOrDash(groups, ' | ') }
}

function lapsedLine(row: unknown): string {
  const gift = readArray(row, 'lastGift').map(moneyText).join(' + ')
  // The brackets appear only if there is gift text, so an empty `lastGift` doesn't leave `()`.
  return `${donorLabel(row)} ${readString(row, 'lastGiftOn')}${gift && ` (${gift})`}`
}

export const lapsedDonorsAnswer = (result: unknown) => ({
  donors: readNumber(result, 'donors'),
  lines: linesOrDash(readArray(result, 'rows').slice(0, MAX_NAMES).map(lapsedLine)),
})

export function fundsAnswer(result: unknown) {
  const funds = activeFunds(result)
  const lines = funds.slice(0, MAX_FUND_LINES).map(fund => `${fundName(fund)} (${readOrDash(fund, 'restriction')})`)
  // The count covers all active funds, though the lines stop at ten: 14 funds give 14 and ten
  // lines.
  return { count: funds.length, lines: linesOrDash(lines) }
}

export function receiptsAnswer(totals: unknown) {
  const byCurrency = groupsBy(readArray(totals, 'currencies'), row => readString(row, 'currency'))
  // Rows of one currency are merged, so 3 and 2 receipted under EUR read `EUR 5`. Currencies with
  // none are dropped.
  const lines = [...byCurrency].flatMap(([currency, rows]) => {
    const receipted = sumOf(rows, 'receipted')
    return receipted > 0 ? [`${currency} ${receipted}`] : []
  })
  // This sum may cross currencies because it adds up receipted gifts, not money.
  return { ...periodOf(totals), count: currencySum(totals, 'receipted'), lines: linesOrDash(lines) }
}
