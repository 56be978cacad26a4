const ELLIPSIS = '…'

/** In UTF-16 units; a family with its skin tones needs about half of them. */
const LONGEST_CHARACTER = 32

let segmenter: Intl.Segmenter | undefined

function charactersOf(text: string): Intl.Segments {
  segmenter ??= new Intl.Segmenter(undefined, { granularity: 'grapheme' })
  return segmenter.segment(text)
}

/**
 * The text in at most `max` UTF-16 units, with "…" at its end when something was cut off. What a reader sees as one
 * character, such as an emoji with its skin tone or a letter with its accents, stays whole or goes whole.
 */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text
  return wholeCharacters(text, max - ELLIPSIS.length).trimEnd() + ELLIPSIS
}

/** Whether a reader sees one character. A letter with more accents than any language has is none. */
export const isOneCharacter = (text: string): boolean =>
  text.length <= LONGEST_CHARACTER && charactersOf(text).containing(0)?.segment === text

/** The longest beginning of at most `max` units that ends between two characters. */
export function wholeCharacters(text: string, max: number): string {
  if (text.length <= max) return text
  // The segmenter reads from the start, so a long text is shortened first; the character at the edge needs room.
  const character = charactersOf(text.slice(0, max + 64)).containing(max)
  return text.slice(0, character ? character.index : max)
}
