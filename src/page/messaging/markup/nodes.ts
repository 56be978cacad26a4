export type MarkName = 'bold' | 'strike' | 'italic'

export type InlineNode =
  | { type: 'text'; text: string }
  /** Taken as written: no markup inside. */
  | { type: 'code'; text: string }
  | { type: 'link'; text: string; href: string }
  | { type: MarkName; children: InlineNode[] }

export type MarkupBlock =
  | { type: 'paragraph'; lines: InlineNode[][] }
  | { type: 'bullets'; items: InlineNode[][] }
  | { type: 'numbers'; start: number; items: InlineNode[][] }

/** The nodes' text without the marks. */
export function inlineText(nodes: readonly InlineNode[]): string {
  return nodes.map(node => ('children' in node ? inlineText(node.children) : node.text)).join('')
}
