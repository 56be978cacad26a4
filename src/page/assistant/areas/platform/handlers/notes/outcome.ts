/*
 * Tells what one note led to: its summary, things to do, decisions and open questions. It picks
 * one ready note from the first 25 by the words of the sentence and reads it in full. The answer
 * comes from the note's `analysis` if that is a record, otherwise from the note's own fields. Both
 * ways fill the same keys, and `read` says which was taken; several matches never become choices.
 */
import { isRecord } from '@velto/api-client/json'
import { wholeCharacters } from '@velto/core/cut-text'
import type { LookupHandler } from '../../../../model/handler'
import { dateTimeAt, readArray, readAt, readItems, readString, readTexts } from '../../../../model/readers'
import { joinPieces, MAX_NAMES } from '../../../../model/rows'
import { holdingMostWords } from '../../../../words/candidates'
import { wordsOf } from '../../../../words/phrases'
import { firstPoints, isReady, NO_NOTE, noteNames, openActions, readNote, summaryOf } from './find'

/**
 * Splits at apostrophes too, so that a name is found in "Sara’s", and the Set keeps a repeated
 * word once.
 */
const noteWords = (sentence: string) => [...new Set(wordsOf(sentence, /[\s,;:!?()"«»“”.'’]+/, 3))]

const noteSearchText = (note: unknown) => [...noteNames(note), readString(note, 'excerpt')].join(' ')

/** The server lists the latest note first, and that one is meant unless the sentence names another. */
function pickReadyNote(notes: readonly unknown[], sentence = ''): unknown {
  // Filtering comes before matching so that the fallback is a ready note as well. If none is ready
  // the result is undefined, and the lookup answers null.
  const ready = notes.filter(isReady)
  return holdingMostWords(ready, noteWords(sentence), noteSearchText)[0] ?? ready[0]
}

/**
 * An action without a due date reads "Print · Sara", with no separator left at the end.
 */
const todoLine = (action: unknown) =>
  joinPieces(wholeCharacters(readString(action, 'what'), 120), readString(action, 'who'), readString(action, 'due'))

/**
 * Here an action counts as open by its `state`, so one without a state is left out. The note's own
 * actions follow another rule, that of `openActions`.
 */
function fromAnalysis(analysis: unknown) {
  const todo = readArray(analysis, 'actions').filter(action => readString(action, 'state') === 'open')
  return {
    summary: summaryOf(analysis),
    todo: { names: todo.slice(0, MAX_NAMES).map(todoLine) },
    decided: firstPoints(readTexts(analysis, 'decisions')),
    open: firstPoints(readTexts(analysis, 'questions')),
    read: 'yes',
  }
}

/**
 * `open` is an empty list so that the answer has the same shape as the one built from an analysis.
 */
const fromNote = (detail: unknown) => ({
  summary: summaryOf(detail),
  todo: firstPoints(openActions(detail).map(action => readString(action, 'text'))),
  decided: firstPoints(readTexts(detail, 'decisions')),
  open: { names: [] },
  read: 'no',
})

function noteOutcomeAnswer(detail: unknown) {
  const analysis = readAt(detail, 'analysis')
  return {
    subject: readString(detail, 'subject'),
    on: dateTimeAt(detail, 'startedAt'),
    ...(isRecord(analysis) ? fromAnalysis(analysis) : fromNote(detail)),
  }
}

/** What a note left to do, decided and left open. */
export const noteOutcome: LookupHandler = {
  kind: 'lookup',
  reads: ['aiNotes.list', 'aiNotes.get'],
  nothingKey: NO_NOTE,
  async lookup(_, context) {
    const notes = readItems(await context.read('aiNotes.list', { scope: 'mine', pageSize: 25 }))
    const note = pickReadyNote(notes, context.sentence)
    return note ? { params: noteOutcomeAnswer(await readNote(note, context)) } : null
  },
}
