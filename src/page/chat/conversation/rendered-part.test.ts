import type { ChatMessage } from '@velto/api-client'
import { expect, test } from 'vitest'
import { earlierThan, indexFrom, startOf } from './rendered-part'

const held = (count: number) => Array.from({ length: count }, (_, at) => ({ seq: at * 2 + 1 }) as ChatMessage)

test('a long history is rendered from its end, and going up reaches its start', () => {
  const messages = held(1000)
  let from = startOf(messages)
  expect(indexFrom(messages, from)).toBe(960)
  let steps = 0
  for (; indexFrom(messages, from) > 0 && steps < 100; steps++) from = earlierThan(messages, from)
  expect([indexFrom(messages, from), steps]).toEqual([0, 24])
})

test('a short one is rendered whole, and so is a page that is loaded above it', () => {
  const messages = held(60)
  expect(indexFrom(messages, startOf(messages.slice(30)))).toBe(0)
})
