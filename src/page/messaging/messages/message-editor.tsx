import { type KeyboardEvent, useEffect, useRef } from 'react'
import { useTranslate } from '../../i18n'
import { Button, FailureLine, ifStillWaiting, isComposing, Textarea } from '../../kit'
import { editsAsTold, editsWith, merge } from '../../writes/edits'
import { isTooLong, RemainingCount } from '../composer/message-length'
import { typeMarkup } from '../composer/type-into'
import { markupShortcutOf } from '../markup'
import { closeEdit, type MessageEdit, saveEdit, writeEdit } from './message-edits'

interface MessageEditorProps {
  messageId: string
  body: string
  edit: MessageEdit
  /** What had the focus when it was opened, and gets it back; null for whoever returns to the conversation. */
  openedFrom: HTMLElement | null
  onSave: (messageId: string, body: string) => Promise<void>
}

/** Pressed twice, because nothing has changed yet, Enter must not send what waits in the conversation's text. */
function dropSecondEnter(place: HTMLElement | null, saved: Promise<void>) {
  let isSaving = true
  void saved.then(() => (isSaving = false))
  const onNextKey = (event: globalThis.KeyboardEvent) => {
    if (event.key !== 'Enter' || !isSaving) return
    event.preventDefault()
    event.stopPropagation()
  }
  place?.addEventListener('keydown', onNextKey, { once: true })
}

/** Replaces the message's text in its bubble while the author edits it. */
export function MessageEditor({ messageId, body, edit, openedFrom, onSave }: MessageEditorProps) {
  const { typed, state } = edit
  const t = useTranslate()
  const merged = merge({ body }, typed)
  const text = merged.record.body
  const box = useRef<HTMLTextAreaElement>(null)

  useEffect(() => {
    box.current?.setSelectionRange(text.length, text.length)
    if (openedFrom) box.current?.focus({ preventScroll: true })
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- only on opening
  }, [])

  // Before the answer comes: what people type next is no longer meant for this message.
  const giveFocusBack = () => openedFrom?.focus({ preventScroll: true })

  function close() {
    giveFocusBack()
    closeEdit(messageId)
  }

  function save() {
    const changed = text.trim()
    if (!changed || changed === body || !merged.isEdited) close()
    else if (merged.clash === 'unseen') writeEdit(messageId, editsAsTold(typed, { body }))
    else if (state !== 'saving' && !isTooLong(text)) {
      giveFocusBack()
      const saved = saveEdit(messageId, typed, () => onSave(messageId, changed))
      dropSecondEnter(openedFrom, saved)
      // Still there, it has failed, and Enter tries again.
      void saved.then(ifStillWaiting(() => box.current?.focus()))
    }
  }

  function onKeyDown(event: KeyboardEvent<HTMLTextAreaElement>) {
    if (isComposing(event)) return
    const action = markupShortcutOf(event)
    if (action) {
      event.preventDefault()
      typeMarkup(event.currentTarget, action)
    } else if (event.key === 'Escape') {
      event.stopPropagation()
      close()
    } else if (event.key === 'Enter' && !event.shiftKey) {
      event.preventDefault()
      save()
    }
  }

  return (
    <div className="flex w-full flex-col gap-2">
      <Textarea
        ref={box}
        dir="auto"
        aria-label={t('meetings.chat.editLabel')}
        rows={Math.min(8, Math.max(2, text.split('\n').length))}
        value={text}
        readOnly={state === 'saving'}
        onChange={event => writeEdit(messageId, editsWith(merged, { body: event.target.value }))}
        onKeyDown={onKeyDown}
      />
      {state === 'failed' && <FailureLine>{t('meetings.chat.editFailed')}</FailureLine>}
      {merged.clash === 'told' && <FailureLine>{t('meetings.page.changedSince')}</FailureLine>}
      <div className="flex flex-wrap items-center justify-end gap-2">
        <RemainingCount length={text.length} />
        <Button variant="secondary" size="sm" onClick={close}>
          {t('common.cancel')}
        </Button>
        <Button size="sm" loading={state === 'saving'} disabled={isTooLong(text)} onClick={save}>
          {t('common.save')}
        </Button>
      </div>
    </div>
  )
}
