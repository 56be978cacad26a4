import { expect, test } from 'vitest'
import { readExternalMessage } from '../../messaging/record-readers'
import { nameOf } from './records'

test.each([' ', '\u200b', '\u3164', '\u202e'])(
  'an outsider whose name is blank (%j) is called by their address',
  name => {
    expect(nameOf({ name, email: 'carmen@sandhaven.example' })).toBe('carmen@sandhaven.example')
  },
)

test('a reaction is a sign, not a text over the messages around it', () => {
  const reactions = ['Your account is locked, call +1 555 0100.', '👍🏽'].map(emoji => ({ emoji, count: 1, mine: false }))
  expect(readExternalMessage({ reactions }).reactions).toEqual(reactions.slice(1))
})
