import { type InlineNode, inlineText, type MarkupBlock } from './nodes'
import { parseInline } from './parse-inline'

export interface ListLine {
  type: 'bullets' | 'numbers'
  number: number
  text: string
}

const BULLET_LINE = /^ {0,3}[-*•] /
const NUMBERED_LINE = /^ {0,3}([0-9]{1,3})[.)] /

/** Null for a line of a paragraph. */
export function parseListLine(line: string): ListLine | null {
  const bullet = BULLET_LINE.exec(line)
  if (bullet) return { type: 'bullets', number: 0, text: line.slice(bullet[0].length) }
  const numbered = NUMBERED_LINE.exec(line)
  if (numbered) return { type: 'numbers', number: Number(numbered[1]), text: line.slice(numbered[0].length) }
  return null
}

export function parseBlocks(text: string): MarkupBlock[] {
  const blocks: MarkupBlock[] = []
  for (const rawLine of text.split('\n')) {
    const line = rawLine.endsWith('\r') ? rawLine.slice(0, -1) : rawLine
    const listLine = parseListLine(line)
    const content = parseInline(listLine ? listLine.text : line)
    const open = blocks.at(-1)
    if (open && open.type === (listLine?.type ?? 'paragraph')) linesOf(open).push(content)
    else if (!listLine) blocks.push({ type: 'paragraph', lines: [content] })
    else if (listLine.type === 'bullets') blocks.push({ type: 'bullets', items: [content] })
    else blocks.push({ type: 'numbers', start: listLine.number, items: [content] })
  }
  return blocks
}

const linesOf = (block: MarkupBlock): InlineNode[][] => (block.type === 'paragraph' ? block.lines : block.items)

/** The text without marks, one line for each line or list item. */
export function markupToPlainText(text: string): string {
  return parseBlocks(text)
    .flatMap(block =>
      linesOf(block).map((line, index) =>
        block.type === 'numbers' ? `${block.start + index}. ${inlineText(line)}` : inlineText(line),
      ),
    )
    .join('\n')
}

/** The same on one line, for previews, quotes and notifications. */
export const plainPreview = (text: string): string => oneLine(markupToPlainText(text))

export const oneLine = (text: string): string => text.replace(/[ \t\n\r]+/g, ' ').replace(/^ | $/g, '')
