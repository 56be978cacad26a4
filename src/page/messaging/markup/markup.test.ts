import fc from 'fast-check'
import { describe, expect, it, test } from 'vitest'
import {
  type InlineNode,
  inlineText,
  markupShortcutOf,
  markupToPlainText,
  parseBlocks,
  parseInline,
  plainPreview,
  toggleMarkup,
  type MarkupAction,
} from '.'

/** Nodes as short text: `bold(a italic(b))`, links with their target. */
const drawn = (nodes: InlineNode[]): string =>
  nodes
    .map(node => {
      if ('children' in node) return `${node.type}(${drawn(node.children)})`
      if (node.type === 'link') return `link(${node.text}|${node.href})`
      return node.type === 'code' ? `code(${node.text})` : node.text
    })
    .join('')

it.each([
  ['**bold** and _it_', 'bold(bold) and italic(it)'],
  ['**bold **', '**bold **'],
  ['** not bold**', '** not bold**'],
  ['**bold*', '*italic(bold)'],
  ['***x***', 'bold(*x)*'],
  ['**a **b** c**', 'bold(a **b) c**'],
  ['~~gone~~', 'strike(gone)'],
  ['`a**b**`', 'code(a**b**)'],
  ['``x`', '`code(x)'],
  ['**a _b ~~c~~_**', 'bold(a italic(b strike(c)))'],
  ['a**b**c snake_case_name (*it*)', 'abold(b)c snake_case_name (italic(it))'],
  ['é_x_ _x_é', 'é_x_ _x_é'],
  ['see **[docs](https://x)** now', 'see bold(link(docs|https://x)) now'],
  ['[a b](mailto:x) [a](HTTPS://X)', 'link(a b|mailto:x) link(a|HTTPS://X)'],
  ...['[x](ftp://y)', '[x](https://)', '[a](https://x y)', '[](https://x)', '[x](javascript:alert(1))'].map(text => [
    text,
    text,
  ]),
])('reads %s', (text, expected) => {
  expect(drawn(parseInline(text!))).toBe(expected)
})

it.each([
  ['2. a\n7) b\n\n- c', 'numbers 2: a / b; paragraph: ; bullets: c', '2. a\n3. b\n\nc'],
  ['   * x\n    * y', 'bullets: x; paragraph:     * y', 'x\n    * y'],
  ['1234. no\r\n123. yes', 'paragraph: 1234. no; numbers 123: yes', '1234. no\n123. yes'],
  ['\t- a\n0. b\n1. c', 'paragraph: \t- a; numbers 0: b / c', '\t- a\n0. b\n1. c'],
  ['', 'paragraph: ', ''],
])('finds the blocks of %j', (text, blocks, plain) => {
  const found = parseBlocks(text).map(block => {
    const name = block.type === 'numbers' ? `numbers ${block.start}` : block.type
    return `${name}: ${(block.type === 'paragraph' ? block.lines : block.items).map(drawn).join(' / ')}`
  })
  expect(found.join('; ')).toBe(blocks)
  expect(markupToPlainText(text)).toBe(plain)
})

test('a preview is one line without marks', () => {
  expect(plainPreview('`code` and\n\n  [link](https://x) ')).toBe('code and link')
})

describe('whatever somebody writes', () => {
  const pieces = [
    '*',
    '**',
    '_',
    '~~',
    '`',
    '[',
    '](',
    ')',
    'https://',
    'javascript:',
    ' ',
    '\n',
    '\r',
    '- ',
    '1. ',
    'a',
    'é',
    '👩🏽‍🚀',
  ]
  const anyText = fc.oneof(
    fc.string({ unit: 'binary' }),
    fc
      .array(fc.oneof(fc.constantFrom(...pieces), fc.string({ maxLength: 3 })), { maxLength: 60 })
      .map(all => all.join('')),
  )
  const everyNode = (nodes: InlineNode[]): InlineNode[] =>
    nodes.flatMap(node => ('children' in node ? [node, ...everyNode(node.children)] : [node]))

  it('leads to web and mail addresses only, and never loses a letter', () => {
    fc.assert(
      fc.property(anyText, text => {
        const nodes = parseInline(text)
        for (const node of everyNode(nodes)) {
          if (node.type === 'link') expect(node.href).toMatch(/^(https?:\/\/|mailto:)[^ \t\r\n]+$/i)
        }
        const letters = (value: string) => value.replace(/[*_~`[\]()]/g, '')
        const kept = everyNode(nodes).map(node =>
          'href' in node ? node.text + node.href : 'text' in node ? node.text : '',
        )
        expect(letters(kept.join(''))).toBe(letters(text))
        expect(inlineText(nodes).length).toBeLessThanOrEqual(text.length)
      }),
      { numRuns: 2000 },
    )
  })

  it('is read in time that grows with its length', () => {
    const limit = 4000
    for (const piece of ['*a ', '**a ', '_a ', '[', '[a](', '`', '**_~~', '*a* **b** ']) {
      const text = piece.repeat(limit / piece.length)
      // The best of a few: whatever else the machine does only ever adds to it.
      const times = Array.from({ length: 4 }, () => {
        const start = performance.now()
        parseBlocks(text)
        return performance.now() - start
      })
      expect(Math.min(...times), piece).toBeLessThan(250)
    }
  })

  it('comes back when a mark is put on and taken off', () => {
    const marks = fc.constantFrom<MarkupAction>('bold', 'italic', 'strike', 'code')
    fc.assert(
      fc.property(anyText, fc.nat(60), fc.nat(60), marks, (text, from, to, action) => {
        const on = toggleMarkup(text, from, to, action)
        // A selection that already stood between the marks loses them first.
        fc.pre(on.value.length > text.length)
        expect(toggleMarkup(on.value, on.start, on.end, action).value).toBe(text)
      }),
    )
  })
})

it.each<[string, number, number, MarkupAction, string, number, number]>([
  ['say hello now', 4, 9, 'bold', 'say **hello** now', 6, 11],
  ['say **hello** now', 6, 11, 'bold', 'say hello now', 4, 9],
  ['say hello now', 10, 3, 'bold', 'say **hello** now', 6, 11],
  ['say hello now', 4, 4, 'bold', 'say ****hello now', 6, 6],
  ['say **hello** now', 4, 13, 'bold', 'say ****hello**** now', 6, 15],
  ['say hello now', 4, 9, 'link', 'say [hello](https://) now', 12, 20],
  ['say ', 4, 4, 'link', 'say [](https://)', 5, 5],
  ['one\ntwo\nthree', 2, 6, 'bullets', '- one\n- two\nthree', 0, 11],
  ['- one\n- two\nthree', 2, 6, 'bullets', 'one\ntwo\nthree', 0, 7],
  ['- one\ntwo', 0, 7, 'numbers', '1. one\n2. two', 0, 13],
  ['\nabc', 0, 0, 'bullets', '- \nabc', 0, 2],
])('%j, %i to %i, %s', (value, from, to, action, expected, start, end) => {
  expect(toggleMarkup(value, from, to, action)).toEqual({ value: expected, start, end })
})

test('shortcuts are Ctrl or Cmd with B or I alone', () => {
  const press = (key: string, held: object) =>
    markupShortcutOf({ key, ctrlKey: false, metaKey: false, altKey: false, shiftKey: false, ...held })
  expect([press('B', { ctrlKey: true }), press('i', { metaKey: true })]).toEqual(['bold', 'italic'])
  expect([press('b', {}), press('b', { ctrlKey: true, shiftKey: true }), press('u', { ctrlKey: true })]).toEqual([
    null,
    null,
    null,
  ])
})
