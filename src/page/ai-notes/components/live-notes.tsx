import type { NoteKind, NoteLinkRef } from '@velto/api-client'
import { NotebookPen, Phone } from 'lucide-react'
import { useState } from 'react'
import { createPortal } from 'react-dom'
import { useTranslate } from '../../i18n'
import { Button, WaitLine } from '../../kit'
import { useLawConsent } from '../live/law'
import { useTaker } from '../live/use-taker'
import { BlockedNotice, LiveNotesForm, type TakeFields } from './live-notes-form'
import { CutOff, Failed, Listening, Missed, Written } from './live-notes-phases'

interface LiveNotesProps {
  link?: NoteLinkRef
  defaultKind?: NoteKind
  defaultSubject?: string
  /** "listen" is the large form for a phone call. */
  variant?: 'button' | 'listen'
  onSaved?: (noteId: string) => void
  /** Renders the closed panel's button there instead of in place; null renders none. */
  buttonSlot?: HTMLElement | null
}

/** Takes notes from the microphone. */
export function LiveNotes({ link, defaultKind, defaultSubject, variant, onSaved, buttonSlot }: LiveNotesProps) {
  const t = useTranslate()
  const listens = variant === 'listen'
  const [open, setOpen] = useState(false)
  const [changed, setChanged] = useState<Partial<TakeFields>>({})
  const kind = listens ? 'phone_call' : (defaultKind ?? 'meeting')
  const fields: TakeFields = { kind, subject: defaultSubject ?? '', source: 'mic', language: '', ...changed }
  const taker = useTaker(open ? 'preferred' : 'notYet')
  const { session, settings, choice } = taker
  const { phase, note } = session
  const begin = () => void session.start({ ...fields, link, ...taker.hearing })
  const consent = useLawConsent(begin, t('meetings.notes.law.body2'))

  function close() {
    session.reset()
    setOpen(false)
  }

  // A recording always shows, whatever has become of the person's rights since it began.
  if (!taker.enabled && phase === 'idle') return null
  if (!open) {
    const button = <OpenButton listens={listens} onClick={() => setOpen(true)} />
    return buttonSlot === undefined ? button : buttonSlot && createPortal(button, buttonSlot)
  }
  return (
    <section
      aria-label={t('meetings.notes.takeNotes')}
      data-notes-taker={phase}
      className="@container flex flex-col gap-3 rounded-lg border border-line p-4"
    >
      {phase === 'idle' &&
        (settings && taker.isBlocked ? (
          <BlockedNotice settings={settings} choice={choice} />
        ) : (
          <LiveNotesForm
            taker={taker}
            listens={listens}
            fields={fields}
            onChange={change => setChanged({ ...changed, ...change })}
            onStart={consent.askAndBegin}
            onCancel={close}
          />
        ))}
      {phase === 'opening' && (
        <WaitLine data-notes-state="opening">
          {t(choice.mode === 'on_device' ? 'meetings.notes.loadingModel' : 'meetings.notes.opening')}
        </WaitLine>
      )}
      {phase === 'listening' && <Listening session={session} />}
      {phase === 'writing' && <WaitLine data-notes-state="saving">{t('meetings.notes.writing')}</WaitLine>}
      {phase === 'writing' && session.cutOff && <CutOff />}
      {(phase === 'error' || phase === 'done') && <Missed count={session.missed} />}
      {phase === 'error' && <Failed session={session} />}
      {phase === 'done' && note && <Written note={note} onOpen={() => onSaved?.(note.id)} onClose={close} />}
      {consent.dialog}
    </section>
  )
}

function OpenButton({ listens, onClick }: { listens: boolean; onClick: () => void }) {
  const t = useTranslate()
  return listens ? (
    <Button size="lg" fullWidth leadingIcon={<Phone aria-hidden="true" />} onClick={onClick}>
      {t('meetings.notes.listen')}
    </Button>
  ) : (
    <Button
      variant="secondary"
      size="sm"
      className="self-start"
      leadingIcon={<NotebookPen aria-hidden="true" />}
      onClick={onClick}
    >
      {t('meetings.notes.takeNotes')}
    </Button>
  )
}
