import { expect, test } from 'vitest'
import { type Arrival, NOTHING_TOLD, takeTurn } from './turns'

const message: Arrival = { as: 'message', mentions: false }
const naming: Arrival = { as: 'message', mentions: true }
const notice: Arrival = { as: 'notification', mentions: true }

test.each<[string, ...[seconds: number, Arrival, told: string][]]>([
  [
    'a lively conversation',
    [0, message, 'aloud'],
    [14, message, 'later'],
    [15, message, 'aloud'],
    [29, message, 'later'],
  ],
  ['a mention, then its notification', [0, naming, 'aloud'], [60, notice, 'never'], [61, notice, 'aloud']],
  ['a mention, then its message', [0, notice, 'aloud'], [16, naming, 'never'], [17, message, 'aloud']],
  [
    'a mention out of turn',
    [0, message, 'aloud'],
    [5, notice, 'silently'],
    [10, message, 'later'],
    [20, message, 'aloud'],
  ],
  ['a mention in a thread', [0, message, 'aloud'], [40, notice, 'aloud']],
  ['two mentions', [0, naming, 'aloud'], [5, naming, 'silently'], [50, notice, 'never'], [50, notice, 'never']],
  ['a mention an hour after another', [0, naming, 'aloud'], [3600, notice, 'aloud']],
])('%s', (_, ...news) => {
  let last = NOTHING_TOLD
  const heard = news.map(([seconds, arrival]) => {
    const { tell, told } = takeTurn(last, arrival, seconds * 1000)
    last = told
    return tell
  })
  expect(heard).toEqual(news.map(([, , told]) => told))
})
