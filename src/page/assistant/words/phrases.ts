/** A word list, written as lines of entries with commas between them. */
export const phrases = (...lines: string[]): readonly string[] => lines.flatMap(line => line.split(', '))

export const containsAny = (text: string, entries: readonly string[]): boolean =>
  entries.some(entry => text.includes(entry))

/** JavaScript keeps the dot of the Turkish "İ" as a mark of its own, so "irem" would not find "İrem". */
export const lowerCase = (text: string): string => text.toLowerCase().replaceAll('i\u0307', 'i')

/** Whether the phrase stands in the text with no letter or digit attached to it. */
export function saysWhole(text: string, phrase: string): boolean {
  const literal = lowerCase(phrase).replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  return new RegExp(`(?<![\\p{L}\\p{N}])${literal}(?![\\p{L}\\p{N}])`, 'u').test(lowerCase(text))
}

/** The first key of the table one of whose entries stands in the text. */
export const firstNamedIn = (text: string, table: Readonly<Record<string, readonly string[]>>): string | undefined =>
  Object.entries(table).find(([, entries]) => containsAny(text, entries))?.[0]

export const stripArabicArticle = (word: string): string => word.replace(/^(?:[وفبكل]?ال|لل)/, '')

/** Removes whole phrases only, in their order. `text` has a space at both ends, and so has the result. */
export const withoutPhrases = (text: string, entries: readonly string[]): string =>
  entries.reduce((rest, entry) => rest.replaceAll(` ${entry} `, ' '), text)

export const collapseSpaces = (text: string): string => text.replace(/\s+/g, ' ').trim()

/** The lower-cased pieces of a text. */
export const wordsOf = (text: string, separator: RegExp, minLength = 1): string[] =>
  lowerCase(text)
    .split(separator)
    .filter(word => word.length >= minLength)

/** Keeps a code such as "SUV-2" in one piece. */
const BETWEEN_CODES = /[^\p{L}\p{N}-]+/u

export const codeWords = (text: string, minLength = 1): string[] =>
  wordsOf(text.toLocaleLowerCase(), BETWEEN_CODES, minLength)

/** A code has no language: by the rules of a Turkish device, "KIT-1" would not be "kit-1". */
export const saysCode = (sentence: string, code: string): boolean =>
  code !== '' && sentence.split(BETWEEN_CODES).some(word => lowerCase(word) === lowerCase(code))

/** Lower case, a space for each mark of punctuation, and one at both ends. */
export function spacedSentence(sentence: string): string {
  const folded = sentence.toLowerCase().normalize('NFKC')
  return ` ${folded.replace(/[?!.,;:؟،"“”«»]/g, ' ')} `
}
