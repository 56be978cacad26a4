import { isSpaceChar, isWordChar } from './characters'
import type { InlineNode } from './nodes'

const MAX_MARK_DEPTH = 4

/** Message text is untrusted, so only these schemes become links. */
const LINK_SCHEMES = ['http://', 'https://', 'mailto:']

const DOUBLE_MARKS = [
  ['**', 'bold'],
  ['~~', 'strike'],
] as const

interface Found {
  node: InlineNode
  end: number
}

export function parseInline(text: string, depth = 0): InlineNode[] {
  const nodes: InlineNode[] = []
  // Marks that nothing closes from here on. Searching again at each opening would take quadratic time.
  const unclosed = new Set<string>()
  let plainFrom = 0
  let position = 0
  while (position < text.length) {
    const found =
      parseCodeAt(text, position) ?? parseLinkAt(text, position) ?? parseMarkAt(text, position, depth, unclosed)
    if (!found) {
      position++
      continue
    }
    if (position > plainFrom) nodes.push({ type: 'text', text: text.slice(plainFrom, position) })
    nodes.push(found.node)
    position = plainFrom = found.end
  }
  if (position > plainFrom) nodes.push({ type: 'text', text: text.slice(plainFrom) })
  return nodes
}

function parseCodeAt(text: string, position: number): Found | undefined {
  if (text[position] !== '`') return undefined
  const close = text.indexOf('`', position + 1)
  if (close <= position + 1) return undefined
  return { node: { type: 'code', text: text.slice(position + 1, close) }, end: close + 1 }
}

function parseLinkAt(text: string, position: number): Found | undefined {
  if (text[position] !== '[') return undefined
  const middle = text.indexOf('](', position)
  if (middle <= position + 1) return undefined
  const close = text.indexOf(')', middle + 2)
  if (close < 0) return undefined
  const label = text.slice(position + 1, middle)
  const href = text.slice(middle + 2, close)
  if (/[[\]]/.test(label) || !isLinkTarget(href)) return undefined
  return { node: { type: 'link', text: label, href }, end: close + 1 }
}

function isLinkTarget(target: string): boolean {
  const extendsScheme = (scheme: string) =>
    target.length > scheme.length && target.slice(0, scheme.length).toLowerCase() === scheme
  return LINK_SCHEMES.some(extendsScheme) && !/[ \t\n\r]/.test(target)
}

function parseMarkAt(text: string, position: number, depth: number, unclosed: Set<string>): Found | undefined {
  if (depth >= MAX_MARK_DEPTH) return undefined
  const closeOf = (mark: string, from: number, find: typeof findSingleMarkEnd) => {
    const close = unclosed.has(mark) ? -1 : find(text, from, mark)
    if (close < 0) unclosed.add(mark)
    return close
  }
  for (const [mark, type] of DOUBLE_MARKS) {
    const from = position + mark.length
    if (!text.startsWith(mark, position) || from >= text.length || isSpaceChar(text[from])) continue
    const close = closeOf(mark, from, findDoubleMarkEnd)
    if (close < 0) continue
    return { node: { type, children: parseInline(text.slice(from, close), depth + 1) }, end: close + mark.length }
  }
  const mark = text[position]
  if ((mark !== '_' && mark !== '*') || !canOpenSingleMark(text, position, mark)) return undefined
  const close = closeOf(mark, position + 1, findSingleMarkEnd)
  if (close < 0) return undefined
  const children = parseInline(text.slice(position + 1, close), depth + 1)
  return { node: { type: 'italic', children }, end: close + 1 }
}

function findDoubleMarkEnd(text: string, start: number, mark: string): number {
  let close = text.indexOf(mark, start + 1)
  while (close >= 0 && isSpaceChar(text[close - 1])) close = text.indexOf(mark, close + 1)
  return close
}

function canOpenSingleMark(text: string, position: number, mark: string): boolean {
  const next = text[position + 1]
  return next !== undefined && !isSpaceChar(next) && next !== mark && !isWordChar(text[position - 1])
}

function findSingleMarkEnd(text: string, start: number, mark: string): number {
  for (let close = text.indexOf(mark, start + 1); close >= 0; close = text.indexOf(mark, close + 1)) {
    const before = text[close - 1]
    const after = text[close + 1]
    if (!isSpaceChar(before) && before !== mark && after !== mark && !isWordChar(after)) return close
  }
  return -1
}
