// Which rows a plan is about: those that a slot names, or else those that share the most words with the sentence.

import type { HandlerContext } from '../model/handler'
import type { ReadKey } from '../model/read-keys'
import { readItems, readString, type Row } from '../model/readers'
import { MAX_CHOICES } from '../model/rows'
import { recordCode, type Slots, textSlot } from '../model/slot-readers'
import { lowerCase, phrases, wordsOf } from './phrases'
import { STOP_WORDS } from './stop-words'

export const NONE_TO_PICK = 'ai.write.pick.none'

type LabelOf = (row: unknown) => string

const MATCH_STOP_WORDS = new Set([
  ...Object.values(STOP_WORDS).flat(),
  ...phrases(
    'the, for, and, with, about, from, this, that, my, our, please, now, today, tomorrow',
    'في, من, على, إلى, عن, مع, هذا, هذه, الآن, غدا, الى',
    'для, про, это, мой, мою, наш, сейчас, завтра, по, на, с, и, в',
  ),
])

export const searchText = (slots: Slots): string => (recordCode(slots) || textSlot(slots)).trim()

/** The distinct words that may name something. */
export function sentenceWords(text = ''): string[] {
  const words = wordsOf(text, /[\s,;:!?()"«»“”]+/).map(word => word.replace(/^[.'’-]+|[.'’-]+$/g, ''))
  return [...new Set(words.filter(word => word.length >= 3 && !MATCH_STOP_WORDS.has(word)))]
}

/** The rows that hold the most of the words, in their own order; none when no row holds any. */
export function holdingMostWords(rows: readonly unknown[], words: readonly string[], textOf: LabelOf): unknown[] {
  const texts = rows.map(row => lowerCase(textOf(row)))
  const scores = texts.map(text => words.filter(word => text.includes(word)).length)
  const best = Math.max(1, ...scores)
  return rows.filter((_, index) => scores[index] === best)
}

const withFieldAmong = (rows: readonly unknown[], fields: readonly string[], wanted: readonly string[]) =>
  rows.filter(row => fields.some(field => wanted.includes(lowerCase(readString(row, field)))))

export function bestWordMatches(
  rows: readonly unknown[],
  sentence: string | undefined,
  labelOf: LabelOf,
  exactFields: readonly string[],
): unknown[] {
  const words = sentenceWords(sentence)
  const exact = withFieldAmong(rows, exactFields, words)
  return (exact.length > 0 ? exact : holdingMostWords(rows, words, labelOf)).slice(0, MAX_CHOICES)
}

function matchSearched(rows: readonly unknown[], search: string, labelOf: LabelOf, exactFields: readonly string[]) {
  const exact = withFieldAmong(rows, exactFields, [lowerCase(search)])
  if (exact.length > 0) return exact
  const words = wordsOf(search, /\s+/)
  return rows.filter(row => {
    const text = lowerCase([labelOf(row), ...exactFields.map(field => readString(row, field))].join(' '))
    return words.every(word => text.includes(word))
  })
}

export async function findRows(
  slots: Slots,
  context: HandlerContext,
  list: ReadKey,
  parameters: Row,
  labelOf: LabelOf,
  exactFields: readonly string[],
  keep: (row: unknown) => boolean = () => true,
): Promise<unknown[]> {
  const readRows = async (more: Row) => readItems(await context.read(list, { ...parameters, ...more })).filter(keep)
  const search = searchText(slots)
  if (search) {
    const rows = await readRows({ search, pageSize: 25 })
    const matches = matchSearched(rows, search, labelOf, exactFields)
    // The server searches more fields than the label shows, so its rows stand when none matches here.
    return (matches.length > 0 ? matches : rows).slice(0, MAX_CHOICES)
  }
  if (sentenceWords(context.sentence).length === 0) return []
  return bestWordMatches(await readRows({ pageSize: 100 }), context.sentence, labelOf, exactFields)
}

/** The first document whose whole number a slot names or, without such a slot, the text. */
export function numberInWords(rows: readonly unknown[], slots: Slots, text: string): unknown {
  const search = searchText(slots)
  return withFieldAmong(rows, ['number'], search ? [lowerCase(search)] : sentenceWords(text))[0]
}
