import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, isComposing, Textarea } from '../../kit'
import { markupShortcutOf, toggleMarkup } from '../markup'

interface MessageEditorProps {
  body: string
  onSave: (body: string) => Promise<void>
  onClose: () => void
}

/** Takes the message's place in its bubble while its author changes it. */
export function MessageEditor({ body, onSave, onClose }: MessageEditorProps) {
  const t = useTranslate()
  const box = useRef<HTMLTextAreaElement>(null)
  const [text, setText] = useState(body)
  const [state, setState] = useState<'idle' | 'saving' | 'failed'>('idle')

  useEffect(() => {
    box.current?.focus()
    box.current?.setSelectionRange(body.length, body.length)
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- only on opening
  }, [])

  async function save() {
    const changed = text.trim()
    if (!changed || changed === body) return onClose()
    setState('saving')
    try {
      await onSave(changed)
      onClose()
    } catch {
      setState('failed')
    }
  }

  function onKeyDown(event: KeyboardEvent<HTMLTextAreaElement>) {
    if (isComposing(event)) return
    const action = markupShortcutOf(event)
    if (action) {
      event.preventDefault()
      const { selectionStart, selectionEnd } = event.currentTarget
      const { value, start, end } = toggleMarkup(text, selectionStart, selectionEnd, action)
      setText(value)
      requestAnimationFrame(() => box.current?.setSelectionRange(start, end))
    } else if (event.key === 'Escape') {
      event.stopPropagation()
      onClose()
    } else if (event.key === 'Enter' && !event.shiftKey) {
      event.preventDefault()
      if (state !== 'saving') void save()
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
        onChange={event => setText(event.target.value)}
        onKeyDown={onKeyDown}
      />
      {state === 'failed' && (
        <p role="alert" className="text-xs text-danger-text">
          {t('meetings.chat.editFailed')}
        </p>
      )}
      <div className="flex justify-end gap-2">
        <Button variant="secondary" size="sm" onClick={onClose}>
          {t('common.cancel')}
        </Button>
        <Button size="sm" loading={state === 'saving'} onClick={save}>
          {t('common.save')}
        </Button>
      </div>
    </div>
  )
}
