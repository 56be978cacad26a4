/*
 * Checks that text is cut between whole characters as a reader sees them, first with fixed cases,
 * then with random strings against a plain search over segment boundaries.
 */
import fc from 'fast-check'
import { expect, it } from 'vitest'
import { cutText, isOneCharacter, wholeCharacters } from './cut-text'

// With 8, one unit goes to "…"; the emoji spans units 3 to 10, so it goes whole, and the space
// before it is trimmed.
it.each([
  ['a'.repeat(120), 120, 'a'.repeat(120)],
  ['a'.repeat(121), 120, `${'a'.repeat(119)}…`],
  ['ab 👩🏽‍🚀 cd', 8, 'ab…'],
  ['noe\u0301l', 4, 'no…'],
])('cuts %j to %i', (text, max, expected) => {
  expect(cutText(text, max)).toBe(expected)
})

it.each([
  ['👩🏽‍❤️‍💋‍👨🏿', true],
  ['❤', true],
  ['', false],
  ['Call me', false],
  [`e${'\u0301'.repeat(99)}`, false],
])('%j is one character: %s', (text, expected) => {
  expect(isOneCharacter(text)).toBe(expected)
})

it('never splits a character, wherever the cut falls', () => {
  const characters = new Intl.Segmenter(undefined, { granularity: 'grapheme' })
  const unit = fc.constantFrom('a', ' ', 'é', 'e\u0301', '👍🏽', '🇫🇷', '👩‍👩‍👧‍👦', '한', 'नि')
  fc.assert(
    fc.property(fc.array(unit, { maxLength: 80 }), fc.nat(90), (units, max) => {
      const text = units.join('')
      const start = wholeCharacters(text, max)
      // Holds 0 even for empty text, so the maximum below has a value.
      const whole = [...characters.segment(text)].map(({ index }) => index).concat(text.length)
      expect(start.length).toBe(Math.max(...whole.filter(end => end <= max)))
      expect(text.startsWith(start)).toBe(true)
    }),
  )
})
