import type { CallRecord } from '@velto/api-client'
import { expect, test } from 'vitest'
import { callDurationText, callRecordText, parseCallRecord } from './call-record'

const t = (key: string, params: object = {}) => [key.replace(/.*\./, ''), ...Object.values(params)].join(' ')

const CALL: CallRecord = {
  kind: 'audio',
  outcome: 'answered',
  durationSeconds: 600,
  mine: false,
  callerName: 'Leila',
  declinedByMe: false,
  declinedByName: '',
  people: [],
  notes: [],
}

test.each<[Partial<CallRecord>, string]>([
  [{}, 'endedLine audio minutes 10'],
  [{ kind: 'video', outcome: 'later' }, 'preview video minutes 10'],
  [{ outcome: 'declined', declinedByMe: true }, 'declinedByYou'],
  [{ outcome: 'declined', mine: true, declinedByName: 'Tomas' }, 'declinedYourCall Tomas'],
  [{ outcome: 'declined', mine: true }, 'declinedSomeone'],
  [{ outcome: 'declined' }, 'missedFrom Leila'],
  [{ outcome: 'missed', mine: true }, 'noAnswer'],
  [{ outcome: 'cancelled', mine: true }, 'cancelled'],
  [{ outcome: 'missed', declinedByMe: true }, 'declinedByYou'],
  [{ outcome: 'cancelled' }, 'missedFrom Leila'],
  [{ outcome: 'missed', callerName: '' }, 'missed'],
])('the call %o reads "%s"', (call, line) => {
  expect(callRecordText({ ...CALL, ...call }, t)).toBe(line)
})

test.each([
  [-5, 'underMinute'],
  [59, 'underMinute'],
  [3599, 'minutes 59'],
  [3725, 'hours 1 2'],
])('%i seconds read "%s"', (seconds, text) => {
  expect(callDurationText(seconds, t)).toBe(text)
})

test('a call with another company is told from the side of whoever reads it', () => {
  const line = (text: string, mine: boolean) => {
    const call = parseCallRecord(text, mine, 'Clara')
    return call && callRecordText(call, t)
  }
  expect(line('declined:audio:0', true)).toBe('declinedByYou')
  expect(line('declined:audio:0', false)).toBe('declinedYourCall Clara')
  expect(line('missed:video:x', false)).toBe('missedFrom Clara')
  expect(line('missed:video:x', true)).toBe('noAnswer')
  expect(line('answered:phone:125', false)).toBe('endedLine video minutes 2')
  expect(parseCallRecord('ringing:audio:0', false, 'Clara')).toBeNull()
})
