import { expect, test } from 'vitest'
import { guestRefusalKey, guestsToWire, normaliseGuestEmail, toggleOffset } from './reminders'

const guest = (email: string, name = '') => ({ email, name, locale: 'en' })

test('offsets come out in one order, and only those offered', () => {
  expect(toggleOffset([1440, 5], 15, true)).toEqual([15, 1440])
  expect(toggleOffset([15, 60], 15, false)).toEqual([60])
})

test.each([
  ['  Ann@Shop.Example ', 'ann@shop.example'],
  ['a@b.c.d', 'a@b.c.d'],
  ...['', 'a@b', 'a@.b.c', 'a@b.', 'a@b.c.', '@b.c', 'a@b@c.d', 'a\u00a0b@c.d', `${'a'.repeat(252)}@b.c`].map(text => [
    text,
    null,
  ]),
] as [string, string | null][])('the typed address %j is %j', (text, email) => {
  expect(normaliseGuestEmail(text)).toBe(email)
})

test('a guest is refused as invalid, then as a duplicate, then as one too many', () => {
  const fifty = Array.from({ length: 50 }, (_, n) => guest(`${n}@b.c`))
  expect([null, '7@b.c', 'new@b.c'].map(email => guestRefusalKey(email, fifty)?.split('.').at(-1))).toEqual([
    'invalid',
    'duplicate',
    'tooMany',
  ])
  expect(guestRefusalKey('new@b.c', fifty.slice(1))).toBeNull()
})

test('a blank name is not sent', () => {
  expect(guestsToWire([guest('a@b.c', '  '), guest('d@e.f', ' Dee ')])).toStrictEqual([
    { email: 'a@b.c', locale: 'en' },
    { email: 'd@e.f', locale: 'en', name: 'Dee' },
  ])
})
