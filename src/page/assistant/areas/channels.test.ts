// Customers' WhatsApp chats, and social posts.

import { expect, it } from 'vitest'
import { itAnswers, items, top } from '../testing/answers'
import { ask } from '../testing/executor'

/**
 * Each row tests one rule. The padded id ' c1 ' must come out as 'c1', and its savedName wins over
 * its profileName. c1 and c3 count as waiting; c2 does not, as its last message (02) is later than
 * the last inbound one (01).
 */
const CHATS = [
  { id: ' c1 ', savedName: 'Blue Bakery', profileName: 'BB', phone: '+1', lastInboundAt: '03', lastMessageAt: '03' },
  { id: 'c2', partyName: 'Bakery Corner', phone: '+2', lastInboundAt: '01', lastMessageAt: '02' },
  { id: 'c3', profileName: 'The Chat Shop', lastInboundAt: '02' },
  { id: 'c4', profileName: 'Sam' },
  { id: 'c5', profileName: 'İrem Kaya' },
  {},
]

// The Chat Shop (02) is expected before Blue Bakery (03), the reverse of the fixture order. A
// title of 7 is counted but not named.
itAnswers([
  ['platform.whatsapp.waiting', items(...CHATS), { total: 2, ...top('The Chat Shop', 'Blue Bakery') }],
  ['marketing.social.waiting', { data: [{ title: 'Spring' }, { title: 7 }] }, { total: 2, ...top('Spring') }],
])

// Sam must not be found inside Samira or Samsam. At 100 chats a miss is worded differently from a
// miss at 99.
it.each([
  ['show me the chat with blue bakery', 4, { params: { name: 'Blue Bakery', chat: { conversationId: 'c1' } } }],
  ['the chat with bakery', 4, { choices: [{ label: 'Blue Bakery · +1' }, { label: 'Bakery Corner · +2' }] }],
  ['what did Samira write on whatsapp', 5, { nothing: 'ai.write.whatsappChat.none' }],
  ['what did Samsam write on whatsapp', 5, { nothing: 'ai.write.whatsappChat.none' }],
  ['what did Sam write on whatsapp?', 5, { params: { name: 'Sam' } }],
  ['irem whatsapp’ta ne yazdı', 5, { params: { name: 'İrem Kaya' } }],
  ['the chat with Nile', 99, { nothing: 'ai.write.whatsappChat.none' }],
  ['the chat with Nile', 100, { nothing: 'ai.write.whatsappChat.notLatest' }],
])('looks for "%s" among %d chats', async (sentence, length, outcome) => {
  // Rows beyond the fixtures are empty objects, so they add length but no names.
  const otherwise = { items: Array.from({ length }, (_, index) => CHATS[index] ?? {}) }
  expect((await ask('platform.whatsapp.chat', { sentence, otherwise })).outcome).toMatchObject(outcome)
})

it('takes the week of the posts from UTC, where it is still Sunday', async () => {
  const run = await ask('marketing.social.week', { now: new Date('2026-12-27T12:00:00Z'), otherwise: { data: [] } })
  // Monday to Sunday; a clock already on Monday would start at 2026-12-28.
  expect(run.reads).toEqual([['marketingSocial.list', { from: '2026-12-21', to: '2026-12-27' }]])
  expect(run.outcome).toEqual({ nothing: 'ai.write.socialWeek.none' })
})
