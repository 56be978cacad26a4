import type { ChannelMember } from '@velto/api-client'
import { expect, test } from 'vitest'
import { nextOwnerOnLeave } from './members'

test.each([
  ['me*, a, b', 'a'],
  ['a, me*', 'a'],
  ['me*, a, b*', undefined],
  ['a, me, b', undefined],
  ['a, b', undefined],
  ['me*', undefined],
])('when I leave %s, the next owner is %s', (seats, next) => {
  const members = seats
    .split(', ')
    .map(seat => ({ userId: seat.replace('*', ''), role: seat.endsWith('*') ? 'owner' : 'member' }) as ChannelMember)
  expect(nextOwnerOnLeave(members, 'me')?.userId).toBe(next)
})
