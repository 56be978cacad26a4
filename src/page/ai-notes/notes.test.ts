import { expect, it } from 'vitest'
import { notesAccess } from './access'
import { micHelpFor } from './live/mic-help'
import { secondsLeft } from './live/session-state'
import { partitionActions } from './note/partition-actions'
import { parseTranscript, speakerName } from './note/transcript'

it('reads the speakers of a transcript', () => {
  expect(parseTranscript('\n  [S2] Hello  \r\n \n[S7] \n[S123] Three\n[S1]Close\n[S10]  Far')).toEqual([
    { speaker: 'S2', text: 'Hello' },
    { speaker: null, text: '[S7]' },
    { speaker: null, text: '[S123] Three' },
    { speaker: null, text: '[S1]Close' },
    { speaker: 'S10', text: ' Far' },
  ])
  expect(['S1', 'S7'].map(id => speakerName(id, { S1: '' }, n => `No. ${n}`))).toEqual(['', 'No. 7'])
})

it.each([
  [true, ['meetings.notes.read', 'ai.notes.read', 'ai.notes.create'], { door: 'meetings', canTake: false }],
  [false, ['meetings.notes.read', 'ai.notes.read', 'ai.notes.create'], { door: 'ai', available: true, canTake: true }],
  [false, ['meetings.notes.read'], { door: 'meetings', available: false }],
  [true, [], { door: 'meetings', available: false }],
])('chooses the door with the meetings app %s and %j', (installed, rights: string[], access) => {
  expect(notesAccess('meetings', installed, code => rights.includes(code))).toMatchObject(access)
})

it.each([
  [3, 2, 4000, 'hearing', 40],
  [0, 1, null, 'hearing', 30],
  [9, 1, null, 'writing', 30],
  [20, 1, null, 'hearing', 150],
] as const)('estimates %d chunks on %d lanes', (pending, lanes, pieceMs, writingStep, seconds) => {
  expect(secondsLeft({ pending, lanes, pieceMs, writingStep })).toBe(seconds)
})

it.each([
  ['Chrome/156 Safari/537 Edg/156', 'edge'],
  ['FxiOS/130 Safari/605', 'firefox'],
  ['Chrome/156 Electron/40 Safari/537', 'chrome'],
  ['Safari/605', 'safari'],
  ['', 'other'],
])('helps with the microphone of %j', (agent, browser) => expect(micHelpFor(agent).browser).toBe(browser))

const actions = (...keys: string[]) => keys.map(key => ({ key, label: key, onSelect() {}, danger: key === 'risky' }))

it("splits a drawer's actions between its footer and its menu", () => {
  const split = partitionActions([false, ...actions('p1', 'p2', 'p3')], actions('risky', 's'), actions('d1', 'd2'))
  expect([split.footer, [split.danger], split.menu].map(part => part.map(action => action?.key))).toEqual([
    ['p1', 'p2'],
    ['d1'],
    ['p3', 's', 'risky', 'd2'],
  ])
})
