import { isSpaceChar } from './characters'
import { parseListLine } from './parse-blocks'

export type MarkupAction = 'bold' | 'italic' | 'strike' | 'code' | 'link' | 'bullets' | 'numbers'

/** The new text and the selection to set in it. */
export interface MarkupEdit {
  value: string
  start: number
  end: number
}

const MARK_TOKENS = { bold: '**', italic: '_', strike: '~~', code: '`' }
const LINK_URL_PLACEHOLDER = 'https://'

export function toggleMarkup(
  value: string,
  selectionStart: number,
  selectionEnd: number,
  action: MarkupAction,
): MarkupEdit {
  const within = (position: number) => Math.min(Math.max(position, 0), value.length)
  const start = within(Math.min(selectionStart, selectionEnd))
  const end = within(Math.max(selectionStart, selectionEnd))
  if (action === 'bullets' || action === 'numbers') return toggleList(value, start, end, action)
  const [from, to] = withoutOuterSpace(value, start, end)
  const edit = (before: string, inner: string, after: string, selected: [number, number]): MarkupEdit => ({
    value: before + inner + after,
    start: selected[0],
    end: selected[1],
  })
  const selected = value.slice(from, to)
  if (action === 'link') {
    const urlAt = to + '[]('.length
    return edit(
      value.slice(0, from),
      `[${selected}](${LINK_URL_PLACEHOLDER})`,
      value.slice(to),
      selected ? [urlAt, urlAt + LINK_URL_PLACEHOLDER.length] : [from + 1, from + 1],
    )
  }
  const token = MARK_TOKENS[action]
  const size = token.length
  if (value.slice(0, from).endsWith(token) && value.startsWith(token, to)) {
    return edit(value.slice(0, from - size), selected, value.slice(to + size), [from - size, to - size])
  }
  return edit(value.slice(0, from), token + selected + token, value.slice(to), [from + size, to + size])
}

function withoutOuterSpace(value: string, start: number, end: number): [number, number] {
  let from = start
  let to = end
  while (from < to && isSpaceChar(value[from])) from++
  while (to > from && isSpaceChar(value[to - 1])) to--
  return [from, to]
}

function toggleList(value: string, start: number, end: number, type: 'bullets' | 'numbers'): MarkupEdit {
  const from = start === 0 ? 0 : value.lastIndexOf('\n', start - 1) + 1
  const nextBreak = value.indexOf('\n', end)
  const to = nextBreak < 0 ? value.length : nextBreak
  const lines = value.slice(from, to).split('\n')
  const parsed = lines.map(parseListLine)
  const isOn = parsed.every(line => line?.type === type)
  const changed = lines
    .map((line, index) => {
      const marker = isOn ? '' : type === 'bullets' ? '- ' : `${index + 1}. `
      return marker + (parsed[index]?.text ?? line)
    })
    .join('\n')
  return { value: value.slice(0, from) + changed + value.slice(to), start: from, end: from + changed.length }
}

interface KeyPress {
  key: string
  ctrlKey: boolean
  metaKey: boolean
  altKey: boolean
  shiftKey: boolean
}

export function markupShortcutOf({ key, ctrlKey, metaKey, altKey, shiftKey }: KeyPress): 'bold' | 'italic' | null {
  if (!(ctrlKey || metaKey) || altKey || shiftKey) return null
  const letter = key.toLowerCase()
  return letter === 'b' ? 'bold' : letter === 'i' ? 'italic' : null
}
