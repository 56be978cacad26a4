/*
 * Checks the texts of the whole intent catalog: how many example sentences there are, their
 * script, their uniqueness and the answers of explain intents. Most checks filter out the
 * offenders and compare them with an empty list, so a failure prints the offending entries.
 */
import { LOCALES } from '@velto/i18n'
import { describe, expect, it } from 'vitest'
import type { Intent } from '../model/intent'
import { IntentCatalog } from './catalog'
import { EXTENDED_INTENTS } from './lists/across-apps'
import { SCREEN_INTENTS } from './lists/screens'

const LANGUAGES = LOCALES.map(({ code }) => code)
/**
 * Only these two languages are told by script; the others must contain neither. Without a `g`
 * flag, `test` keeps no position between calls.
 */
const SCRIPTS: Record<string, RegExp> = { ar: /\p{Script=Arabic}/u, ru: /\p{Script=Cyrillic}/u }

const sentencesOf = ({ id, examples, needsWord }: Intent) =>
  LANGUAGES.flatMap(language => examples[language].map(text => ({ id, language, text, needsWord })))

/**
 * Follows the catalog's order and silently skips ids that the catalog lacks.
 */
const among = (ids: readonly string[]) => IntentCatalog.filter(({ id }) => ids.includes(id))
const SENTENCES = IntentCatalog.flatMap(sentencesOf)

describe('the example sentences', () => {
  it('are two or more in every language, and the most in English', () => {
    const counts = IntentCatalog.map(({ examples }) => LANGUAGES.map(language => examples[language].length))
    // Takes the first count as English, so `LOCALES` must list English first. Counts of 3, 2, 2
    // pass; 3, 4, 2 fail because 4 exceeds 3.
    expect(counts.filter(([en = 0, ...others]) => others.some(n => n < 2 || n > en))).toEqual([])
    // Exact totals: adding or removing sentences or intents can change this number and the next,
    // which must then be updated.
    expect(counts.filter(row => row.every(n => n === 2))).toHaveLength(429)
    expect(among(EXTENDED_INTENTS).flatMap(sentencesOf)).toHaveLength(2738)
  })

  it('stand in their language’s script, without closing punctuation', () => {
    // Gives undefined for a text in neither script, which is what a French sentence is expected to
    // give.
    const scriptOf = (text: string) => Object.keys(SCRIPTS).find(language => SCRIPTS[language]?.test(text))
    expect(
      SENTENCES.filter(({ language, text }) => scriptOf(text) !== (language in SCRIPTS ? language : undefined)),
    ).toEqual([])
    expect(SENTENCES.filter(({ text }) => /[.!?؟\s]$/.test(text))).toEqual([])
  })

  it('each point to one intent', () => {
    // Screens of several apps share a label, and the navigate intents share their sentences.
    const shared = new Set(among(SCREEN_INTENTS))
    // The set compares objects by identity, which works because `among` filters the same catalog.
    const texts = IntentCatalog.filter(intent => !shared.has(intent) && intent.kind !== 'navigate')
      .flatMap(sentencesOf)
      .map(({ text }) => text)
      .toSorted()
    // Sorting puts equal texts side by side, so a, b, b yields b. A repeat within one intent or
    // between languages counts too.
    expect(texts.filter((text, place) => text === texts[place + 1])).toEqual([])
  })

  it('hold the word that their intent needs', () => {
    expect(SENTENCES.filter(({ needsWord, text }) => needsWord && !needsWord.test(text))).toEqual([])
  })
})

it('gives the explain intents, and only them, an answer, with as many steps in each language that has steps', () => {
  const explained = IntentCatalog.filter(({ explainContent }) => explainContent)
  expect(explained).toEqual(IntentCatalog.filter(({ kind }) => kind === 'explain'))
  const steps = explained.flatMap(({ id, explainContent }) =>
    explainContent?.steps ? [[id, Object.values(explainContent.steps).map(({ length }) => length)]] : [],
  )
  // Each number is the step count of one language: [5, 5] means two languages with five steps
  // each.
  expect(Object.fromEntries(steps)).toEqual({
    'hotel.reservations.explain': [5, 5],
    'pos.terminal.explain': [5, 5],
    'accounting.invoices.explain': [5, 5],
    'hr.leave.explain': [4, 4],
    'mailbox.email.tasks.explain': [4, 4, 4, 4, 4, 4, 4],
  })
})
