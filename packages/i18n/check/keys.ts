import { placeholdersOf, pluralBlocks } from '../src/message'

/** Each file of the first chunk is named for the first word of its keys. */
const FILE_NAMES = Object.keys(import.meta.glob('../src/catalogs/en/*.json')).map(path =>
  path.replace(/^.*\/|\.json$/g, ''),
)
const NAMESPACE = `(?:${FILE_NAMES.join('|')})`

const KEY = new RegExp(String.raw`(\bt\(\s*)?(['"])(${NAMESPACE}(?:\.[\w-]+)+)\2`, 'g')
const BUILT_KEY = new RegExp(String.raw`\x60(${NAMESPACE}\.(?:[\w.-]|\$\{[^{}]*\})*)\x60`, 'g')
const KEY_START = new RegExp(String.raw`['"](${NAMESPACE}\.(?:[\w-]+\.)*)['"]`, 'g')

/** A permission code and the name of a file have the form of a key. */
const LOOKALIKE = /^meetings\.[a-z]+\.(read|create|update|delete|manage|approve|export|send|assign)$|\.json$/

export interface NamedKeys {
  keys: string[]
  /** Message keys or something else: the catalogs decide. */
  lookalikes: string[]
  /** Keys put together from values, `*` in place of each value. */
  built: string[]
}

export function namedKeys(source: string): NamedKeys {
  const named: NamedKeys = { keys: [], lookalikes: [], built: [] }
  for (const [, call, , key = ''] of source.matchAll(KEY))
    (call || !LOOKALIKE.test(key) ? named.keys : named.lookalikes).push(key)
  for (const [, key = ''] of source.matchAll(BUILT_KEY))
    if (key.includes('${')) named.built.push(key.replace(/\$\{[^{}]*\}/g, '*'))
  for (const [, start = ''] of source.matchAll(KEY_START)) named.built.push(`${start}*`)
  return named
}

/** `a.{b,c}` as `a.b` and `a.c`. */
export function expandKeys(patterns: readonly string[]): string[] {
  return patterns.flatMap(pattern => {
    const [, before = '', choices, after = ''] = /^(.*?)\{(.*?)\}(.*)$/.exec(pattern) ?? []
    return choices ? expandKeys(choices.split(',').map(choice => before + choice + after)) : [pattern]
  })
}

export const isBuiltLike = (key: string, built: string): boolean =>
  new RegExp(`^${built.replaceAll('.', String.raw`\.`).replaceAll('*', '.+')}$`).test(key)

/** French and Spanish may add a form for whole millions, Arabic one for nothing at all. */
const PLURAL_FORMS: Record<string, string[]> = {
  ar: ['one', 'two', 'few', 'many', 'other'],
  ru: ['one', 'few', 'many', 'other'],
  tr: ['other'],
}

const sorted = (names: Iterable<string>) => [...new Set(names)].toSorted().join(', ')

function needsOf(text: string) {
  const blocks = pluralBlocks(text)
  const outside = blocks.reduceRight((rest, { start, end }) => rest.slice(0, start) + rest.slice(end), text)
  const texts = [outside, ...blocks.flatMap(({ cases }) => [...cases.values()])]
  return {
    blocks,
    placeholders: sorted(texts.flatMap(placeholdersOf)),
    counts: sorted(blocks.map(({ variable }) => variable)),
    exact: blocks.flatMap(({ cases }) => [...cases.keys()].filter(form => /^\d/.test(form))),
  }
}

/** Without a letter or direction mark of its own, an embedded text is laid out left to right: "10:00 – 9:00". */
const lacksDirection = (text: string) =>
  placeholdersOf(text).length > 1 && !/[\p{L}\u200f]/u.test(text.replaceAll(/\{.*?\}/g, ''))

/** Why a translation can't take the same values as its English text, or null. */
export function faultOf(language: string, text: string, english: string): string | null {
  if (!text) return 'is empty'
  if (language === 'ar' && lacksDirection(text)) return 'must start with U+200F'
  const own = needsOf(text)
  const wanted = needsOf(english)
  if (own.placeholders !== wanted.placeholders)
    return `has the placeholders [${own.placeholders}], English has [${wanted.placeholders}]`
  if (own.counts !== wanted.counts) return `counts [${own.counts}], English counts [${wanted.counts}]`
  const forms = [...(PLURAL_FORMS[language] ?? ['one', 'other']), ...wanted.exact]
  const missing = own.blocks.flatMap(({ cases }) => forms.filter(form => !cases.has(form)))
  return missing.length > 0 ? `lacks the plural forms [${sorted(missing)}]` : null
}
