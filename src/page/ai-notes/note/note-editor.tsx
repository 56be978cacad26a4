import type { MeetingNote } from '@velto/api-client'
import { VeltoApiError } from '@velto/api-client/errors'
import { useEffect, useRef } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Field, Input, Textarea } from '../../kit'
import { unsent } from '../../unsent'
import { useNotesAccess } from '../access'
import { notesClient } from '../client'
import { FailureNotice } from '../failure-notice'
import { useChangeOfNow } from '../use-change'
import { SUBJECT_MAX_LENGTH } from '../vocabulary'
import { edited, goOnFrom, isCrossed, type NoteDraft, withDraft } from './note-draft'
import type { NoteProps } from './parts'

/** By note id. A note is being edited for as long as it has a draft. */
export const noteDrafts = unsent<NoteDraft | null>(null)

interface NoteEditorProps extends NoteProps {
  draft: NoteDraft
  onDraft: (draft: NoteDraft | null) => void
}

export function NoteEditor({ note, onChanged, draft, onDraft }: NoteEditorProps) {
  const t = useTranslate()
  const { door } = useNotesAccess()
  const first = useRef<HTMLInputElement>(null)
  const { subject, summary } = withDraft(note, draft)

  /** What has met the stored text counts from it; what was typed meanwhile is still to be saved. */
  function goOn(stored: MeetingNote, sent: NoteDraft) {
    onChanged(stored)
    const latest = noteDrafts.of(note.id)
    if (latest) onDraft(goOnFrom(stored, sent, latest))
  }
  const save = useChangeOfNow({
    noteId: note.id,
    change(now, sent: NoteDraft) {
      if (!isCrossed(now, sent)) return notesClient(door).update(note.id, withDraft(now, sent))
      // The next save replaces the other text.
      goOn(now, sent)
      throw new VeltoApiError({ code: 'conflict', status: 409, message: 'meetings.page.changedSince' })
    },
    onSuccess(saved, sent) {
      const isAll = noteDrafts.of(note.id) === sent
      goOn(saved, sent)
      if (isAll) onDraft(null)
    },
  })
  // The edit button is at the far end of the note, and has just gone.
  useEffect(() => first.current?.focus(), [])

  return (
    <form
      className="flex flex-col gap-3"
      onSubmit={event => {
        event.preventDefault()
        save.mutate(draft)
      }}
    >
      <Field label={t('meetings.notes.subjectLabel')}>
        <Input
          ref={first}
          dir="auto"
          maxLength={SUBJECT_MAX_LENGTH}
          value={subject}
          onChange={event => onDraft(edited(draft, note, 'subject', event.target.value))}
        />
      </Field>
      <Field label={t('meetings.notes.summary')}>
        <Textarea
          dir="auto"
          rows={6}
          maxLength={6000}
          value={summary}
          onChange={event => onDraft(edited(draft, note, 'summary', event.target.value))}
        />
      </Field>
      <div className="flex gap-2">
        <Button type="submit" size="sm" loading={save.isPending}>
          {t('meetings.notes.share.save')}
        </Button>
        <Button variant="ghost" size="sm" disabled={save.isPending} onClick={() => onDraft(null)}>
          {t('meetings.notes.cancel')}
        </Button>
      </div>
      <FailureNotice error={save.error} />
    </form>
  )
}
