import fc from 'fast-check'
import { describe, expect, it } from 'vitest'
import {
  editBetween,
  followEdit,
  mentionQueryAt,
  mentionSpans,
  mentionToken,
  outgoingMessage,
  peopleFor,
  type PickedMention,
} from './mentions'

const NAMES = ['Ann', 'Ann Lee', '@', 'Zoë 🌍', 'ليلى', '田中']
const anyText = fc.oneof(
  fc.string({ unit: 'grapheme' }),
  fc.array(fc.constantFrom(' ', '\n', 'a', '@', 'Lee', ...NAMES.map(mentionToken))).map(parts => parts.join('')),
)

describe('an open mention', () => {
  it.each([
    ['@', 1, { at: 0, query: '' }],
    ['say @An now', 7, { at: 4, query: 'An' }],
    ['say\n@An', 7, { at: 4, query: 'An' }],
    ['say @An now', 8, null],
    ['mail@an', 7, null],
    ['@a@b', 4, null],
    ['@an', 0, null],
    ['@an', 4, null],
  ])('%j with the caret at %i', (text, caret, query) => expect(mentionQueryAt(text, caret)).toEqual(query))

  it('offers six people whose name holds the letters', () => {
    const people = ['İpek', 'Philip', 'Tomas', ' ', ...Array(6).fill('Pip')].map((name, at) => ({
      id: `${at}`,
      name,
      isPending: false,
    }))
    expect(peopleFor('iP', people).map(({ id }) => id)).toEqual(['0', '1', '4', '5', '6', '7'])
    expect(peopleFor('', people)).toHaveLength(6)
  })
})

describe('mentions at sending', () => {
  it('stand where they were picked, whatever is typed around them and in whatever order they came', () => {
    const step = fc.record({ at: fc.nat(), typed: anyText, person: fc.option(fc.nat(NAMES.length - 1)) })
    fc.assert(
      fc.property(fc.array(step, { maxLength: 12 }), steps => {
        // Pieces that no later insertion splits; a person's is their index.
        const pieces: { text: string; userId?: string }[] = []
        let mentions: PickedMention[] = []
        steps.forEach(({ at, typed, person }, turn) => {
          const index = at % (pieces.length + 1)
          const offset = pieces.slice(0, index).reduce((sum, piece) => sum + piece.text.length, 0)
          const piece = person === null ? { text: typed } : { text: mentionToken(NAMES[person]!), userId: `u${turn}` }
          pieces.splice(index, 0, piece)
          mentions = followEdit(mentions, { from: offset, removed: 0, inserted: piece.text })
          if (piece.userId) mentions.push({ userId: piece.userId, token: piece.text, at: offset })
        })
        let offset = 0
        const expected = pieces.flatMap(({ text, userId }) => {
          const span = { userId, offset, length: text.length }
          offset += text.length
          return userId ? [span] : []
        })
        expect(mentionSpans(pieces.map(({ text }) => text).join(''), mentions)).toEqual(expected)
      }),
    )
  })

  it('never overlap and always cover a picked name, however the text was changed', () => {
    const picked = fc.array(
      fc.record({ name: fc.constantFrom(...NAMES), at: fc.option(fc.nat(30), { nil: undefined }) }),
    )
    fc.assert(
      fc.property(anyText, anyText, fc.nat(), picked, (before, after, caret, people) => {
        const edit = editBetween(before, after, caret % (after.length + 1))
        expect(before.slice(0, edit.from) + edit.inserted + before.slice(edit.from + edit.removed)).toBe(after)

        const mentions = people.map(({ name, at }, index) => ({ userId: `${index}`, token: mentionToken(name), at }))
        const message = outgoingMessage(after, followEdit(mentions, edit))
        expect(message.body).toBe(after.trim())
        let end = 0
        for (const { userId, offset, length } of message.mentions) {
          expect(offset).toBeGreaterThanOrEqual(end)
          expect(message.body.slice(offset, offset + length)).toBe(mentions[Number(userId)]?.token)
          end = offset + length
        }
      }),
    )
  })

  it.each<[string, string[], [string, number][]]>([
    // Names that were cut and pasted, or came back by undoing, have no known position.
    [
      '@Ann Lee and @Ann',
      ['Ann', 'Ann Lee'],
      [
        ['Ann Lee', 0],
        ['Ann', 13],
      ],
    ],
    [
      '@Ann, @Ann',
      ['Ann', 'Ann'],
      [
        ['Ann', 0],
        ['Ann', 6],
      ],
    ],
    ['@Anna', ['Ann'], []],
    ['only @ signs', [' '], []],
  ])('are looked for in %j', (text, names, found) => {
    const spans = mentionSpans(
      text,
      names.map(name => ({ userId: name, token: mentionToken(name) })),
    )
    expect(spans.map(({ userId, offset }) => [userId, offset])).toEqual(found)
  })

  it('leave with their name: of two people called Ann the first is deleted', () => {
    const mentions = [
      { userId: 'second', token: '@Ann', at: 5 },
      { userId: 'first', token: '@Ann', at: 0 },
    ]
    const left = followEdit(mentions, editBetween('@Ann @Ann ', '@Ann ', 0))
    expect(mentionSpans('@Ann ', left)).toEqual([{ userId: 'second', offset: 0, length: 4 }])
  })
})
