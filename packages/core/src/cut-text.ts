const ELLIPSIS = '…'

let characters: Intl.Segmenter | undefined

/**
 * The text in at most `max` UTF-16 units, with "…" at its end when something was cut off. What a reader sees as one
 * character, such as an emoji with its skin tone or a letter with its accents, stays whole or goes whole.
 */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text
  return wholeCharacters(text, max - ELLIPSIS.length).trimEnd() + ELLIPSIS
}

/** The longest beginning of at most `max` units that ends between two characters. */
export function wholeCharacters(text: string, max: number): string {
  if (text.length <= max) return text
  characters ??= new Intl.Segmenter(undefined, { granularity: 'grapheme' })
  // The segmenter reads from the start, so a long text is shortened first; the character at the edge needs room.
  const character = characters.segment(text.slice(0, max + 64)).containing(max)
  return text.slice(0, character ? character.index : max)
}
