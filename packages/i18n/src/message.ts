/** Catalog texts: `{name}` placeholders and `{count, plural, one {# day} other {# days}}` blocks. */

export type MessageParams = Readonly<Record<string, string | number | Date | undefined>>

/** What a language does with the values that a text receives. */
export interface MessageRules {
  /** The plural category of a number. */
  category(n: number): string
  /** An inserted value as text, set apart from the text around it where the language needs that. */
  insert(value: unknown): string
}

interface PluralBlock {
  start: number
  end: number
  variable: string
  cases: Map<string, string>
}

const OPENING = /\{(\w+),\s*plural,\s*/g
const SELECTOR = /(?:=?(\d+)|(zero|one|two|few|many|other))\s*\{/g
const PLACEHOLDER = /\{(\w+)\}/g

/** The index just after the brace that balances the one before `from`; -1 when the text ends first. */
function endOfBraces(text: string, from: number): number {
  let depth = 1
  for (let at = from; at < text.length; at++) {
    if (text[at] === '{') depth++
    else if (text[at] === '}' && --depth === 0) return at + 1
  }
  return -1
}

function pluralCases(body: string): Map<string, string> {
  const cases = new Map<string, string>()
  const selector = new RegExp(SELECTOR)
  for (let match = selector.exec(body); match; match = selector.exec(body)) {
    const end = endOfBraces(body, selector.lastIndex)
    if (end < 0) break
    cases.set(match[1] ?? match[2] ?? '', body.slice(selector.lastIndex, end - 1))
    selector.lastIndex = end
  }
  return cases
}

export function pluralBlocks(text: string): PluralBlock[] {
  const blocks: PluralBlock[] = []
  const opening = new RegExp(OPENING)
  for (let match = opening.exec(text); match; match = opening.exec(text)) {
    const end = endOfBraces(text, opening.lastIndex)
    if (end < 0) break
    const cases = pluralCases(text.slice(opening.lastIndex, end - 1))
    blocks.push({ start: match.index, end, variable: match[1] ?? '', cases })
    opening.lastIndex = end
  }
  return blocks
}

export const placeholdersOf = (text: string): string[] =>
  Array.from(text.matchAll(PLACEHOLDER), match => match[1] ?? '')

const paramOf = (params: MessageParams | undefined, name: string) =>
  params && Object.hasOwn(params, name) ? params[name] : undefined

function interpolate(text: string, params: MessageParams | undefined, rules: MessageRules): string {
  if (!params) return text
  return text.replace(PLACEHOLDER, (written, name: string) => {
    const value = paramOf(params, name)
    return value === undefined ? written : rules.insert(value)
  })
}

export function formatMessage(text: string, params: MessageParams | undefined, rules: MessageRules): string {
  if (!text.includes('{')) return text
  let result = ''
  let done = 0
  for (const { start, end, variable, cases } of pluralBlocks(text)) {
    const n = Number(paramOf(params, variable) ?? 0)
    const chosen = cases.get(String(n)) ?? cases.get(rules.category(n)) ?? cases.get('other') ?? ''
    result += text.slice(done, start) + chosen.replaceAll('#', () => rules.insert(n))
    done = end
  }
  return interpolate(result + text.slice(done), params, rules)
}
