import { expect, test } from 'vitest'
import { followUpRequest } from './follow-ups'

const about = { type: 'action_item', id: 'a1', label: 'Glaze review', route: '/app/meetings/upcoming/m1' }

test.each([
  [' Tomas ', '2027-01-05', { counterpartyName: ' Tomas ', dueOn: '2027-01-05' }],
  ['  ', '', { counterpartyName: 'Glaze review' }],
  [null, null, { counterpartyName: 'Glaze review' }],
])('a follow-up for the owner %j, due %j', (ownerName, dueOn, sent) => {
  expect(followUpRequest({ subject: 'Order clay', ownerName, dueOn, about })).toStrictEqual({
    subject: 'Order clay',
    about: { app: 'meetings', ...about },
    ...sent,
  })
})
