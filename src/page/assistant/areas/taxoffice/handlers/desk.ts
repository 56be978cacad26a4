/*
 * Answers the desk questions about overdue deadlines, deadlines this week and work waiting on
 * clients. Both deadline questions read the same calendar call and differ in the date range and in
 * the severity they keep.
 */
import { type Answer, type ArgsBuilder, callHandler, noArgs } from '../../../model/builders'
import { dayPlusDays, todayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { namedRows } from '../../../model/lists'
import { readArray, readNumber, readRecords, readString } from '../../../model/readers'
import { firstNames, namedBy } from '../../../model/rows'
import type { TAXOFFICE } from '../intents'

const calendarUntil =
  (daysAhead: number): ArgsBuilder =>
  (_, context) => {
    const today = todayOf(context)
    // Both ends belong to the range: 6 days ahead of 2025-03-10 gives 2025-03-10 to 2025-03-16,
    // seven days, and 0 gives today alone.
    return [{ today, from: today, to: dayPlusDays(today, daysAhead) }]
  }

/**
 * The severity must match the value in the row exactly; rows with another one are left out of the
 * answer. The trim drops the trailing space when a row has no due day.
 */
const deadlinesAnswer =
  (severity: string): Answer =>
  result =>
    namedRows(
      readRecords(result, 'rows').filter(row => row.severity === severity),
      row => `${readString(row, 'clientName')} — ${readString(row, 'title')} ${readString(row, 'dueOn')}`.trim(),
    )

/** Longest wait first; a row without a day comes last. */
function deskWaitingNames(overview: unknown): string[] {
  // As text, '9999' sorts after a date such as '2025-03-14'.
  const since = (row: unknown) => readString(row, 'since') || '9999'
  const rows = [...readArray(overview, 'waiting.letters'), ...readArray(overview, 'waiting.uploads')]
  // toSorted is stable, so on equal days letters stay ahead of uploads.
  return firstNames(
    rows.toSorted((one, other) => since(one).localeCompare(since(other))).map(namedBy('clientName', 'title')),
  ).names
}

/**
 * Fees add two separate counts: 2 drafts and 3 not in accounting give 5.
 */
const waitingAnswer: Answer = result => ({
  letters: readNumber(result, 'counts.lettersAwaitingSignature'),
  arrived: readNumber(result, 'counts.documentsArrived'),
  missing: readNumber(result, 'counts.documentsMissing'),
  fees: readNumber(result, 'counts.feeNotesDraft') + readNumber(result, 'counts.feeNotesNotInAccounting'),
  top: { names: deskWaitingNames(result) },
})

export const DESK_HANDLERS = {
  'taxoffice.desk.deadlinesOverdue': callHandler(
    'taxoffice.deadlines.calendar',
    calendarUntil(0),
    deadlinesAnswer('overdue'),
  ),
  'taxoffice.desk.deadlinesThisWeek': callHandler(
    'taxoffice.deadlines.calendar',
    calendarUntil(6),
    deadlinesAnswer('due_this_week'),
  ),
  'taxoffice.desk.waiting': callHandler('taxoffice.desk.overview', noArgs, waitingAnswer),
} satisfies SomeHandlersOf<typeof TAXOFFICE>
