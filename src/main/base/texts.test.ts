import { expect, test } from 'vitest'
import { LOCALES } from '../../shared/bridge'
import { chooseLocale, fill, wordsFor } from './texts'

test.each([
  [['de-AT', 'en-US'], 'de'],
  [['pt-BR', 'zh'], 'en'],
  [['pt', ' TR_tr'], 'tr'],
  [[], 'en'],
])('a person who reads %s is shown %s', (tags, locale) => {
  expect(chooseLocale(tags)).toBe(locale)
})

test('values fill their places once; a place without a value stays', () => {
  expect(fill('{a} and {b} and {a}', { a: '{b}', b: 3 })).toBe('{b} and 3 and {b}')
  expect(fill('{count} unread')).toBe('{count} unread')
})

test('every language has the same texts and places', () => {
  const placesOf = (words: Record<string, string>) =>
    Object.entries(words).map(([key, text]) => [key, text.match(/\{\w+\}/g)?.toSorted()])
  for (const words of LOCALES.map(wordsFor)) expect(placesOf(words)).toEqual(placesOf(wordsFor('en')))
})
