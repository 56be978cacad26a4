import type { MeetingNote } from '@velto/api-client'

type NoteText = Pick<MeetingNote, 'subject' | 'summary'>
type Field = keyof NoteText

interface Edit {
  typed: string
  /** What it replaces: the text when the person began to change it. */
  began: string
}

/** The texts that a person has changed. The others follow the note, which may be written or changed meanwhile. */
export type NoteDraft = Partial<Record<Field, Edit>>

const editsOf = (draft: NoteDraft) => Object.entries(draft) as [Field, Edit][]
const changesOf = (draft: NoteDraft) => editsOf(draft).filter(([, { typed, began }]) => typed !== began)

export const edited = (draft: NoteDraft, note: NoteText, field: Field, typed: string): NoteDraft => ({
  ...draft,
  [field]: { typed, began: draft[field]?.began ?? note[field] },
})

export const withDraft = ({ subject, summary }: NoteText, draft: NoteDraft): NoteText => ({
  subject,
  summary,
  ...Object.fromEntries(changesOf(draft).map(([field, { typed }]) => [field, typed])),
})

/** A text that the person has changed is no longer the one that they began with. */
export const isCrossed = (stored: NoteText, draft: NoteDraft): boolean =>
  changesOf(draft).some(([field, { typed, began }]) => ![typed, began].includes(stored[field]))

/** The draft once the edits that were `sent` have met what is stored: it now replaces that. */
export const goOnFrom = (stored: NoteText, sent: NoteDraft, draft: NoteDraft): NoteDraft =>
  Object.fromEntries(
    editsOf(draft).map(([field, edit]) => [field, sent[field] ? { ...edit, began: stored[field] } : edit]),
  )
