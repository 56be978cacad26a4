/*
 * Finds the notes that a sentence is about, and holds the small readers that the other note
 * handlers build on. `findNotes` narrows the list by scope, period and words, and `readNote`
 * fetches one note in full. The lookup at the end runs both and offers choices when several notes
 * match.
 */
import { wholeCharacters } from '@velto/core/cut-text'
import { answerOrChoices } from '../../../../model/choices'
import type { HandlerContext, LookupHandler } from '../../../../model/handler'
import { dateTimeAt, readId, readRecords, readString, readTexts, type Row } from '../../../../model/readers'
import { joinPieces, MAX_NAMES } from '../../../../model/rows'
import { periodOrToday, slotOf, type Slots } from '../../../../model/slot-readers'
import { findRows } from '../../../../words/candidates'

export const NO_NOTE = 'ai.write.notes.none'

/**
 * `findNotes` hands this to the search, so a note that is still recording is not found even if its
 * subject matches.
 */
export const isReady = (note: unknown): boolean => readString(note, 'status') === 'ready'

export const noteNames = (note: unknown): string[] => [
  readString(note, 'subject'),
  ...readTexts(note, 'people'),
  readString(note, 'link.label'),
]

export const noteLabel = (note: unknown): string => joinPieces(...noteNames(note))

export const readNote = (note: unknown, context: HandlerContext): Promise<unknown> =>
  context.read('aiNotes.get', readId(note))

/** Those that have become neither a task nor a follow-up. */
export const openActions = (detail: unknown): Row[] =>
  readRecords(detail, 'actions').filter(action => !action.taskId && !action.followUpId)

/**
 * Two limits apply: at most `MAX_NAMES` points, and 120 characters for each.
 */
export const firstPoints = (points: readonly string[]) => ({
  names: points.slice(0, MAX_NAMES).map(point => wholeCharacters(point, 120)),
})

export const summaryOf = (record: unknown): string => wholeCharacters(readString(record, 'summary'), 600)

/**
 * The period enters the query only when the slots hold a `date_range`. Otherwise the spread adds
 * no keys, and the list is asked for without dates.
 */
export function findNotes(slots: Slots, context: HandlerContext, scope: 'all' | 'mine'): Promise<unknown[]> {
  const query = { scope, ...(slotOf(slots, 'date_range') && periodOrToday(slots, context)) }
  // A note can be found by its subject, its people, the label of its link or its excerpt.
  const textOf = (note: unknown) => `${noteLabel(note)} ${readString(note, 'excerpt')}`
  return findRows(slots, context, 'aiNotes.list', query, textOf, ['id'], isReady)
}

/**
 * A note without a summary falls back to its excerpt, cut shorter at 300 characters.
 */
const noteParams = (detail: unknown) => ({
  subject: readString(detail, 'subject'),
  on: dateTimeAt(detail, 'startedAt'),
  summary: summaryOf(detail) || wholeCharacters(readString(detail, 'excerpt'), 300),
  decisions: firstPoints(readTexts(detail, 'decisions')),
})

export const findNote: LookupHandler = {
  kind: 'lookup',
  reads: ['aiNotes.list', 'aiNotes.get'],
  nothingKey: NO_NOTE,
  async lookup(slots, context) {
    const notes = await findNotes(slots, context, 'all')
    // The matching notes are read side by side, before it is known whether there is one answer or
    // a choice. `Promise.all` keeps their order, and one rejected read rejects the whole lookup.
    const answers = notes.map(async note => ({
      label: noteLabel(note),
      params: noteParams(await readNote(note, context)),
    }))
    return answerOrChoices(await Promise.all(answers))
  },
}
