/*
 * Shapes server results into answer parameters for payments, chats, API keys, auditors and
 * reports. Each function depends only on the result it is given and reads it through tolerant
 * readers, so a missing part ends as a dash, a null or an empty list rather than an error.
 */
import { isRecord } from '@velto/api-client/json'
import { type Answer, totalAndTop } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { namedRows } from '../../../model/lists'
import {
  DASH,
  readArray,
  readAt,
  readNumber,
  readNumberAt,
  readRecords,
  readString,
  type Row,
  writtenAt,
} from '../../../model/readers'
import { firstNames, firstRowList, joinPieces, namedBy, rowCount, topNames, totalOr } from '../../../model/rows'

/**
 * The unposted figure covers only the rows that came with the result, so it can be lower than the
 * real number when the list is cut short.
 */
export const paymentsAnswer: Answer = result => ({
  ...totalAndTop(result),
  unposted: firstRowList(result).filter(payment => readString(payment, 'status') !== 'posted').length,
})

export const unreadChatsAnswer: Answer = result => ({
  unread: readNumberAt(result, 'unreadConversations') ?? rowCount(result),
  top: topNames(firstRowList(result)),
})

export function apiKeyAnswer(result: unknown): AnswerParams {
  const key = readAt(result, 'key')
  const scopes = readArray(key, 'scopes')
  return {
    name: isRecord(key) ? readString(key, 'name') : DASH,
    count: scopes.length,
    routes: readNumber(result, 'routes'),
    top: firstNames(scopes.map(namedBy('permission'))),
  }
}

/**
 * The first ten characters of an ISO time are its date: "2025-06-30T00:00:00Z" gives "2025-06-30".
 * Without a name the result is empty even if there is a date.
 */
function auditorName(auditor: Row): string {
  const name = readString(auditor, 'displayName')
  const until = readString(auditor, 'auditorUntil').slice(0, 10)
  return name && until ? `${name} — ${until}` : name
}

export const auditorsAnswer: Answer = result =>
  namedRows(
    readRecords(result, 'items').filter(auditor => auditor.isLive === true),
    auditorName,
  )

export function reportsAnswer(result: unknown): AnswerParams {
  const reports = readArray(result, 'reports')
  return { total: totalOr(result, reports), names: firstNames(reports.map(namedBy('title'))) }
}

export function openedReportAnswer(result: unknown): AnswerParams {
  // A cell needs a label to be shown, but a labelled cell without a writable value still appears,
  // with a dash.
  const cells = readArray(result, 'firstRow')
    .filter(cell => readString(cell, 'label'))
    .map(cell => `${readString(cell, 'label')}: ${writtenAt(cell, 'value') ?? DASH}`)
  return {
    title: readString(result, 'title'),
    period: readString(result, 'period'),
    rows: readNumber(result, 'rows'),
    first: joinPieces(...cells) || null,
  }
}
