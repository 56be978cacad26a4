// Holds what a handler says against the English texts. The catalog check holds the other languages against those.

import { loadCarriedFile } from '@velto/i18n'
import { placeholdersOf, pluralBlocks } from '@velto/i18n/message'
import { expect } from 'vitest'
import { findIntent } from '../catalog/catalog'
import type { AnswerParams, LookupResult, PlanResult, PreviewRow, ShownValue } from '../model/handler'

const ENGLISH = await loadCarriedFile('en')

/** The key has a text, and that text takes no value but these. */
export function expectText(key: string, params: readonly string[] = []): void {
  const text = ENGLISH[key] ?? expect.unreachable(`No text for ${key}`)
  const taken = [...placeholdersOf(text), ...pluralBlocks(text).map(({ variable }) => variable)]
  const lacking = taken.filter(name => !params.includes(name))
  expect(lacking, `the values that ${key} lacks`).toEqual([])
}

function wordsIn(value: ShownValue): readonly string[] {
  if (typeof value !== 'object' || value === null) return []
  if ('word' in value) return [value.word]
  if ('counted' in value) return value.counted.map(({ word }) => word)
  return 'words' in value ? value.words : []
}

/** Whoever shows an answer adds `screen`, if the intent has one. */
export function expectAnswer(id: string, params: AnswerParams = {}): void {
  const intent = findIntent(id)
  const screen = intent?.navKey || intent?.kind === 'navigate' ? ['screen'] : []
  expectText(intent?.answerTemplateKey ?? `ai.answer.${id}`, [...Object.keys(params), ...screen])
  for (const word of Object.values(params).flatMap(wordsIn)) expectText(word)
}

function expectLabels(preview: readonly PreviewRow[]): void {
  for (const { field } of preview) expectText(`ai.confirm.field.${field}`)
}

export function expectWorded(id: string, outcome: PlanResult | LookupResult): void {
  if (!outcome) return
  if ('nothing' in outcome) expectText(outcome.nothing)
  if ('params' in outcome) expectAnswer(id, outcome.params)
  if ('preview' in outcome) expectLabels(outcome.preview)
  if ('choices' in outcome) for (const choice of outcome.choices ?? []) expectWorded(id, choice)
}
