// The pieces that the answers across apps have in common.

import { lookUp } from '@velto/core'
import type { ShownValue } from '../../../../model/handler'
import { moneyOf, moneyText } from '../../../../model/money'
import { DASH, readArray, readItems, readNumberAt, readString } from '../../../../model/readers'

/**
 * Keyed by the app value of a source. An app that is missing here shows as a dash in appParam and
 * is left out by sourceWords, so a new app needs a line.
 */
const SOURCE_WORDS = {
  accounting: 'ai.across.source.accounting',
  travel: 'ai.across.source.travel',
  hotel: 'ai.across.source.hotel',
  logistics: 'ai.across.source.logistics',
  rental: 'ai.across.source.rental',
  booking: 'ai.across.source.booking',
  pos: 'ai.across.source.pos',
}

const sourceWord = lookUp(SOURCE_WORDS)

export const appOf = (source: unknown): string => readString(source, 'app')

export const wordOrDash = (word: string | undefined): ShownValue => (word ? { word } : DASH)

export const appParam = (app: string): ShownValue => wordOrDash(sourceWord(app))

/** A part of the answer's sentence that is left out unless it applies. */
export const wordIf = (applies: boolean, word: string): ShownValue => (applies ? { word } : '')

/**
 * Several sources may belong to one app, so travel, pos, travel gives two words. The empty array
 * makes flatMap drop an app that has no word.
 */
export const sourceWords = (sources: readonly unknown[]) => ({
  words: [...new Set(sources.map(appOf))].flatMap(app => sourceWord(app) ?? []),
})

/**
 * The same totals in two forms, as money values and as written text, in the same order.
 */
export function totalsParam(totals: readonly unknown[]) {
  const amounts = totals.map(total => moneyOf(total))
  return { amounts, names: amounts.map(moneyText) }
}

/**
 * Other reasons for not showing an app do not bring up this note.
 */
export function hiddenAppsWord(result: unknown): ShownValue {
  const lacksAccess = readArray(result, 'notShown').some(app => readString(app, 'reason') === 'noAccess')
  return wordIf(lacksAccess, 'ai.across.hiddenSome')
}

/** A source may list fewer items than it holds. */
export const sourceCount = (source: unknown): number => readNumberAt(source, 'count') ?? readItems(source).length

/**
 * Starts from 0, so no sources give 0. A caller can pass its own count, as the payable answer does
 * to leave out settled items.
 */
export const countOver = (sources: readonly unknown[], countOf = sourceCount): number =>
  sources.reduce<number>((sum, source) => sum + countOf(source), 0)
