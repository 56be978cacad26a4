import { MAX_CHOICES } from '../../../model/rows'
import { type Slots, textSlot } from '../../../model/slot-readers'
import { sentenceWords } from '../../../words/candidates'
import { wordsOf } from '../../../words/phrases'

/** Any part of a driver's name will do. A word that fits too many drivers names none. */
export function namedInSentence(
  rows: readonly unknown[],
  slots: Slots,
  sentence: string | undefined,
  nameOf: (row: unknown) => string,
): unknown[] {
  const text = textSlot(slots).toLowerCase()
  const words = sentenceWords(`${text} ${sentence ?? ''}`)
  const named = rows.filter(row => {
    const name = nameOf(row).toLowerCase()
    return (text !== '' && name.includes(text)) || wordsOf(name, /\s+/).some(part => words.includes(part))
  })
  return named.length > MAX_CHOICES ? [] : named
}
