// The plain comparison of a record's name with a sentence: case and compatibility forms only, and no stop words.

import { readString } from '../model/readers'
import { MAX_CHOICES } from '../model/rows'
import { lowerCase } from './phrases'

/** A Turkish keyboard has two letters i, and its language folds the capital I of a number such as "FI-0675" its own way. */
export const foldText = (text: string): string => lowerCase(text).normalize('NFKC').replaceAll('ı', 'i')

const MIN_WORD_LENGTH = 3

export const AT_SPACES = /\s+/
/** Leaves hyphens, slashes and full stops, which a document's number may hold. */
export const AT_PUNCTUATION = /[\s,;:!?()]+/

export const foldedWords = (sentence: string | undefined, separator: RegExp): string[] =>
  foldText(sentence ?? '')
    .split(separator)
    .filter(word => word.length >= MIN_WORD_LENGTH)

export function holdsAWord(name: string, words: readonly string[]): boolean {
  const folded = foldText(name)
  return words.some(word => folded.includes(word))
}

/** The words that may be a document's number: the reference when there is one, else the sentence's. */
export const numberWords = (reference: string, sentence: string | undefined): string[] =>
  reference ? [foldText(reference)] : foldedWords(sentence, AT_PUNCTUATION)

export const numberedAs = (rows: readonly unknown[], words: readonly string[]): unknown[] =>
  rows.filter(row => words.includes(foldText(readString(row, 'number')))).slice(0, MAX_CHOICES)
