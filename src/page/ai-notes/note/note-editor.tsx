import { useEffect, useRef } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Field, Input, Textarea } from '../../kit'
import { unsent } from '../../unsent'
import { useNotesAccess } from '../access'
import { notesClient } from '../client'
import { FailureNotice } from '../failure-notice'
import { useChange } from '../use-change'
import { SUBJECT_MAX_LENGTH } from '../vocabulary'
import type { NoteProps } from './parts'

interface NoteDraft {
  subject: string
  summary: string
}

/** By note id. A note is being edited for as long as it has a draft. */
export const noteDrafts = unsent<NoteDraft | null>(null)

interface NoteEditorProps extends NoteProps {
  draft: NoteDraft
  onDraft: (draft: NoteDraft | null) => void
}

export function NoteEditor({ note, onChanged, draft, onDraft }: NoteEditorProps) {
  const t = useTranslate()
  const { door } = useNotesAccess()
  const subject = useRef<HTMLInputElement>(null)
  const save = useChange({
    mutationFn: (sent: NoteDraft) => notesClient(door).update(note.id, sent),
    onSuccess(saved, sent) {
      onChanged(saved)
      // What was typed while the request ran is not saved yet.
      if (noteDrafts.of(note.id) === sent) onDraft(null)
    },
  })
  // The edit button is at the far end of the note, and has just gone.
  useEffect(() => subject.current?.focus(), [])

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
          ref={subject}
          dir="auto"
          maxLength={SUBJECT_MAX_LENGTH}
          value={draft.subject}
          onChange={event => onDraft({ ...draft, subject: event.target.value })}
        />
      </Field>
      <Field label={t('meetings.notes.summary')}>
        <Textarea
          dir="auto"
          rows={6}
          maxLength={6000}
          value={draft.summary}
          onChange={event => onDraft({ ...draft, summary: event.target.value })}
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
