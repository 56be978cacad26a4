import { expect, test } from 'vitest'
import { type Edits, editsAfterSave, editsAsSent, editsAsTold, editsWith, merge } from './edits'

interface Note {
  title: string
  text: string
}
const STORED: Note = { title: 'Kiln', text: 'Load at one' }
const theirs = (text: string): Note => ({ ...STORED, text })
const type = (edits: Edits<Note>, text: string, stored = STORED) => editsWith(merge(stored, edits), { text })
const mine = type({}, 'Mine')

test.each<[string, Edits<Note>, Note, { text: string; isEdited: boolean; clash: string | null }]>([
  ['what nobody has typed follows', {}, theirs('Theirs'), { text: 'Theirs', isEdited: false, clash: null }],
  ['an edit taken back follows', type(mine, 'Load at one'), theirs('X'), { text: 'X', isEdited: false, clash: null }],
  ['an edit stays', mine, { ...STORED, title: 'New' }, { text: 'Mine', isEdited: true, clash: null }],
  ['two edits of one text clash', mine, theirs('Theirs'), { text: 'Mine', isEdited: true, clash: 'unseen' }],
  ['the same edit twice is none', mine, theirs('Mine'), { text: 'Mine', isEdited: false, clash: null }],
  [
    'after the person is told, they may replace it',
    editsAsTold(mine, theirs('Theirs')),
    theirs('Theirs'),
    { text: 'Mine', isEdited: true, clash: 'told' },
  ],
  [
    'but not the one after it',
    editsAsTold(mine, theirs('Theirs')),
    theirs('Later'),
    { text: 'Mine', isEdited: true, clash: 'unseen' },
  ],
  [
    'what was saved follows',
    editsAfterSave(editsAsSent(mine)),
    theirs('Theirs'),
    { text: 'Theirs', isEdited: false, clash: null },
  ],
  [
    'what was typed during a save goes on from it',
    editsAfterSave(type(editsAsSent(mine), 'Mine too')),
    theirs('Mine'),
    { text: 'Mine too', isEdited: true, clash: null },
  ],
  [
    'and clashes with what came after it',
    editsAfterSave(type(editsAsSent(mine), 'Mine too')),
    theirs('Theirs'),
    { text: 'Mine too', isEdited: true, clash: 'unseen' },
  ],
  [
    'a save without an answer may have stored it',
    type(editsAsSent(mine), 'Mine too'),
    theirs('Mine'),
    { text: 'Mine too', isEdited: true, clash: null },
  ],
])('%s', (_case, edits, stored, expected) => {
  const { record, isEdited, clash } = merge(stored, edits)
  expect({ text: record.text, isEdited, clash }).toEqual(expected)
  expect(record.title).toBe(stored.title)
})

test('changes to a list go over the list as it is by now', () => {
  const before: Record<string, string | undefined> = { ann: 'Ann', luc: 'Luc' }
  const edits = editsWith(merge(before, {}), { ann: undefined, eva: 'Eva' })
  expect(merge({ ann: 'Ann', luc: 'Luc', max: 'Max' }, edits).record).toEqual({ luc: 'Luc', max: 'Max', eva: 'Eva' })
})
