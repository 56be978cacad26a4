import type { NoteKind, SpeechSettings } from '@velto/api-client'
import { Mic } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { labelOf, useTranslate } from '../../i18n'
import { Button, Field, Input, Notice, Select } from '../../kit'
import { LabelOptions } from '../label-options'
import { canCaptureTab, type CaptureSource } from '../live/capture'
import { onDeviceState, type TranscriptionChoice } from '../live/transcription-mode'
import type { Taker } from '../live/use-taker'
import { ENGINE_LABELS, ENGINE_NONE_LABELS, NOTE_KIND_LABELS, NOTE_KINDS } from '../vocabulary'
import { NOTE_LANGUAGE_LABELS, NOTE_LANGUAGES, SUBJECT_MAX_LENGTH } from '../vocabulary'

export interface TakeFields {
  kind: NoteKind
  subject: string
  source: CaptureSource
  language: string
}

interface LiveNotesFormProps {
  taker: Taker
  /** The short form, for a phone call on the loudspeaker. */
  listens: boolean
  fields: TakeFields
  onChange: (change: Partial<TakeFields>) => void
  onStart: () => void
  onCancel: () => void
}

export function LiveNotesForm({ taker, listens, fields, onChange, onStart, onCancel }: LiveNotesFormProps) {
  const t = useTranslate()
  const subject = useRef<HTMLInputElement>(null)
  // The button that opened the form has gone.
  useEffect(() => subject.current?.focus(), [])
  return (
    <form
      className="flex flex-col gap-3"
      onSubmit={event => {
        event.preventDefault()
        onStart()
      }}
    >
      {listens && <p className="text-muted">{t('meetings.notes.listenHint')}</p>}
      <div className="grid gap-3 @md:grid-cols-2">
        {!listens && (
          <Field label={t('meetings.notes.kindLabel')}>
            <Select value={fields.kind} onChange={event => onChange({ kind: event.target.value as NoteKind })}>
              <LabelOptions values={NOTE_KINDS} labels={NOTE_KIND_LABELS} />
            </Select>
          </Field>
        )}
        <Field label={t('meetings.notes.subjectLabel')}>
          <Input
            ref={subject}
            dir={fields.subject ? 'auto' : undefined}
            maxLength={SUBJECT_MAX_LENGTH}
            placeholder={t('meetings.notes.subjectPlaceholder')}
            value={fields.subject}
            onChange={event => onChange({ subject: event.target.value })}
          />
        </Field>
        {!listens && canCaptureTab() && (
          <Field
            label={t('meetings.notes.sourceLabel')}
            hint={fields.source === 'mic+tab' && t('meetings.notes.sourceTabHint')}
          >
            <Select value={fields.source} onChange={event => onChange({ source: event.target.value as CaptureSource })}>
              <option value="mic">{t('meetings.notes.sourceMic')}</option>
              <option value="mic+tab">{t('meetings.notes.sourceTab')}</option>
            </Select>
          </Field>
        )}
        <Field label={t('meetings.notes.languageLabel')}>
          <Select value={fields.language} onChange={event => onChange({ language: event.target.value })}>
            <option value="">{t('meetings.notes.languageAuto')}</option>
            <option value="ar_en">{t('meetings.notes.languageMixedArEn')}</option>
            <LabelOptions values={NOTE_LANGUAGES} labels={NOTE_LANGUAGE_LABELS} />
          </Select>
        </Field>
      </div>
      <WhoHears taker={taker} />
      <div className="flex gap-2">
        <Button
          type="submit"
          data-notes-record-control="start"
          leadingIcon={<Mic aria-hidden="true" />}
          disabled={taker.isLoading}
        >
          {t(listens ? 'meetings.notes.listen' : 'meetings.notes.start')}
        </Button>
        <Button variant="ghost" onClick={onCancel}>
          {t('meetings.notes.cancel')}
        </Button>
      </div>
    </form>
  )
}

function WhoHears({ taker: { choice, serverEngine, settings } }: { taker: Taker }) {
  const t = useTranslate()
  const onDevice = choice.mode === 'on_device'
  const engine = onDevice ? 'on_device' : serverEngine
  return (
    <div className="max-w-184 space-y-0.5 text-xs text-muted">
      <p data-testid="notes-engine">
        {engine && t('meetings.notes.engineWill', { engine: labelOf(ENGINE_LABELS, engine, t) })}
      </p>
      {onDeviceState(settings) === 'model_missing' && <p>{t(ENGINE_NONE_LABELS.model_missing)}</p>}
      <p>{t(onDevice ? 'meetings.notes.textOnlyDevice' : 'meetings.notes.textOnlyServer')}</p>
    </div>
  )
}

export function BlockedNotice({ settings, choice }: { settings: SpeechSettings; choice: TranscriptionChoice }) {
  const t = useTranslate()
  if (!settings.consent) return <Notice variant="warning" title={t('meetings.notes.needsConsent')} />
  if (choice.mode !== 'none' && settings.speech !== 'no_engine' && settings.speech !== 'no_groq') {
    return <Notice variant="warning" title={t('meetings.notes.needsWriter')} />
  }
  return (
    <Notice variant="warning" title={t('meetings.notes.error.speechNoEngine')}>
      {t(ENGINE_NONE_LABELS[choice.mode === 'none' ? choice.reason : 'no_engine'])}
    </Notice>
  )
}
