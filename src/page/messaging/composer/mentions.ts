import type { MentionSpan } from '@velto/api-client'
import { searchFor } from '../../i18n'

const MENTION_SIGN = '@'
const MAX_MENTION_SUGGESTIONS = 6

export interface MentionablePerson {
  id: string
  name: string
  isPending: boolean
}

export interface PickedMention {
  userId: string
  /** The exact text that stands for the person. */
  token: string
  /** The token's offset in the text; undefined once an edit has touched it. */
  at?: number | undefined
}

/** The mention being typed: the offset of its "@", and the text from there to the caret. */
export interface MentionQuery {
  at: number
  query: string
}

export const mentionToken = (name: string): string => MENTION_SIGN + name.trim()

export function mentionQueryAt(text: string, caret: number): MentionQuery | null {
  if (caret < 1 || caret > text.length) return null
  const isSpace = (at: number) => /\s/.test(text.charAt(at))
  let at = caret - 1
  while (at >= 0 && text[at] !== MENTION_SIGN && !isSpace(at)) at--
  // An "@" inside a word, as in an e-mail address, starts no mention.
  if (text[at] !== MENTION_SIGN || (at > 0 && !isSpace(at - 1))) return null
  return { at, query: text.slice(at + 1, caret) }
}

export function peopleFor(query: string, people: readonly MentionablePerson[]): MentionablePerson[] {
  const isFound = searchFor(query)
  return people.filter(({ name }) => name.trim() && isFound(name)).slice(0, MAX_MENTION_SUGGESTIONS)
}

/** The one stretch in which two texts differ. */
export interface TextEdit {
  from: number
  removed: number
  inserted: string
}

/** The edit that puts a person's token and a space in place of the query. */
export function insertMention({ at, query }: MentionQuery, name: string): { edit: TextEdit; token: string } {
  const token = mentionToken(name)
  return { edit: { from: at, removed: MENTION_SIGN.length + query.length, inserted: `${token} ` }, token }
}

/** The caret after the edit tells which of several equal letters were typed or deleted. */
export function editBetween(before: string, after: string, caret: number): TextEdit {
  const mostAfter = Math.min(before.length, after.length - caret)
  let same = 0
  while (same < mostAfter && before[before.length - 1 - same] === after[after.length - 1 - same]) same++
  const mostBefore = Math.min(before.length, after.length) - same
  let from = 0
  while (from < mostBefore && before[from] === after[from]) from++
  return { from, removed: before.length - same - from, inserted: after.slice(from, after.length - same) }
}

/** Moves the mentions with the text around them. */
export function followEdit(mentions: readonly PickedMention[], edit: TextEdit): PickedMention[] {
  const { from, removed, inserted } = edit
  return mentions.map(mention => {
    const { at, token } = mention
    if (at === undefined || at + token.length <= from) return mention
    return { ...mention, at: at >= from + removed ? at - removed + inserted.length : undefined }
  })
}

const WORD_CHARACTER = /[\p{L}\p{N}]/u

/**
 * The span of each mention, in text order. A token that was cut and pasted, or restored by undo, is searched for; one
 * that is no longer in the text is dropped.
 */
export function mentionSpans(text: string, mentions: readonly PickedMention[]): MentionSpan[] {
  const spans: MentionSpan[] = []
  const take = ({ userId, token }: PickedMention, offset: number) => {
    const end = offset + token.length
    const isFree = spans.every(span => end <= span.offset || span.offset + span.length <= offset)
    if (isFree) spans.push({ userId, offset, length: token.length })
    return isFree
  }
  const isWord = (at: number) => WORD_CHARACTER.test(text[at] ?? '')

  const lost = mentions.filter(mention => {
    const { at, token } = mention
    return token.length > 1 && !(at !== undefined && text.startsWith(token, at) && take(mention, at))
  })
  // The longest first, or "@Ann" would take the beginning of "@Ann Lee".
  for (const mention of lost.toSorted((a, b) => b.token.length - a.token.length)) {
    const { token } = mention
    for (let at = text.indexOf(token); at >= 0; at = text.indexOf(token, at + 1)) {
      if (!isWord(at - 1) && !isWord(at + token.length) && take(mention, at)) break
    }
  }
  return spans.toSorted((a, b) => a.offset - b.offset)
}

/** The message to send: the trimmed text and the mention spans within it. */
export function outgoingMessage(text: string, mentions: readonly PickedMention[]) {
  const body = text.trim()
  const cut = text.length - text.trimStart().length
  const moved = mentions.map(mention => ({ ...mention, at: mention.at === undefined ? undefined : mention.at - cut }))
  return { body, mentions: mentionSpans(body, moved) }
}
