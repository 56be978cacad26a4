/*
 * Turns raw results of hotel calls into the named values that answer texts are filled with.
 * Results arrive as unknown, so fields are read through the shared readers instead of being
 * trusted to have a shape. The functions are pure and independent of each other; the question
 * handlers pass each one to the call whose result it understands. Empty lists of takings,
 * currencies or outlets become DASH, so that a sentence has no hole in it.
 */
import { isRecord } from '@velto/api-client/json'
import { type Answer, countsAt } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { isPrecision, precisionOf } from '../../../model/money'
import {
  DASH,
  listOf,
  readItems,
  readNumber,
  readNumberAt,
  readOrDash,
  readRecords,
  readString,
  type Row,
  textOrNull,
} from '../../../model/readers'
import { firstNames, firstRowList, MAX_NAMES, namedBy, rowCount } from '../../../model/rows'

export function occupancyAnswer(result: unknown): AnswerParams {
  const percent = readNumberAt(result, 'occupancyPercent')
  const sold = readNumber(result, 'roomsSold')
  const available = readNumber(result, 'roomsAvailable')
  // Only null selects the worded answer, so an empty house still shows 0%. Free rooms stop at
  // zero: 40 available and 42 sold gives 0, not -2.
  return {
    occupancy: percent === null ? { word: 'ai.answer.value.noSellableRooms' } : `${percent}%`,
    sold,
    free: Math.max(available - sold, 0),
    available,
    ...countsAt({
      total: 'roomsTotal',
      outOfOrder: 'roomsOutOfOrder',
      arrivals: 'arrivalsToday',
      departures: 'departuresToday',
      inHouse: 'inHouseGuests',
      overdue: 'inHouseOverdue',
    })(result),
  }
}

function takingsLine(entry: Row): string {
  const precision = precisionOf(entry)
  // Amounts are in minor units: 12345 with precision 2 becomes 123.45, with precision 3 it becomes
  // 12.345. The check comes first because toFixed throws on digits out of range.
  const amount = isPrecision(precision) ? (readNumber(entry, 'amount') / 10 ** precision).toFixed(precision) : DASH
  return `${readString(entry, 'currency')} ${amount} (${readString(entry, 'method')})`
}

/**
 * Each entry keeps its own currency and method; nothing is summed across them.
 */
export const takingsAnswer: Answer = result => ({
  from: readString(result, 'start'),
  to: readString(result, 'end'),
  lines: readRecords(result, 'takingsByCurrency').map(takingsLine).join(' · ') || DASH,
})

const listed = (texts: string[]) => (texts.length > 0 ? texts.join(', ') : DASH)

export function deskCurrenciesAnswer(result: unknown): AnswerParams {
  const entries = readRecords(result, 'currencies').map(entry => ({
    currency: readString(entry, 'currency'),
    rate: textOrNull(entry, 'rate'),
  }))
  // A currency without a rate is named under missing, so it is not quoted without a price.
  return {
    accepted: listed(entries.filter(({ rate }) => rate !== null).map(({ currency, rate }) => `${currency} ${rate}`)),
    missing: listed(entries.filter(({ rate }) => rate === null).map(({ currency }) => currency)),
    folioCurrency: readString(result, 'folioCurrency'),
  }
}

export function outletsAnswer(result: unknown): AnswerParams {
  const outlets = listOf(result)
    .filter(isRecord)
    .filter(outlet => outlet.active !== false)
  // Only an explicit false means closed; an outlet with no isOpenNow value counts as open.
  const open = outlets.filter(outlet => outlet.isOpenNow !== false)
  const closed = outlets.filter(outlet => outlet.isOpenNow === false)
  const namesOf = (group: Row[]) => listed(group.slice(0, MAX_NAMES).map(outlet => readString(outlet, 'name')))
  // The counts cover the whole group, while the names stop at MAX_NAMES.
  return { open: open.length, openNames: namesOf(open), closed: closed.length, closedNames: namesOf(closed) }
}

export function roomBlockAnswer(result: unknown): AnswerParams {
  const events = readRecords(result, 'items')
  // Prefers the first event that has a block, else takes the first event; with no events it is
  // undefined.
  const event = events.find(({ roomBlock }) => isRecord(roomBlock)) ?? events[0]
  return {
    name: readOrDash(event, 'name'),
    blocked: readNumber(event, 'roomBlock.roomsBlocked'),
    pickedUp: readNumber(event, 'roomBlock.roomsPickedUp'),
  }
}

export function wakeUpAnswer(result: unknown): AnswerParams {
  const count = (...statuses: string[]) =>
    readItems(result).filter(call => statuses.includes(readString(call, 'status'))).length
  // A call already sent still counts as to ring until it is acknowledged or fails. Other statuses
  // are in no count.
  return { toRing: count('scheduled', 'sent'), done: count('acknowledged'), missed: count('failed') }
}

export const onlineRequestsAnswer: Answer = result => ({
  total: rowCount(result),
  top: firstNames(firstRowList(result).map(namedBy('contactName'))),
})
