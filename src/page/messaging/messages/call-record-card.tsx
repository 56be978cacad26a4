import type { CallKind, CallRecord } from '@velto/api-client'
import { Phone, PhoneMissed, Video } from 'lucide-react'
import { NoteLink } from '../../ai-notes/note/note-link'
import { type I18nContext, useI18n } from '../../i18n'
import { Button } from '../../kit'
import { callRecordText, isUnansweredCall } from '../call-record'
import { BUBBLE_WIDTH, CardTile } from './card'

interface CallRecordCardProps {
  call: CallRecord
  onCallBack?: ((kind: CallKind) => void) | undefined
}

/** What a finished call left in the conversation. */
export function CallRecordCard({ call, onCallBack }: CallRecordCardProps) {
  const { t, format, isRtl } = useI18n()
  const unanswered = isUnansweredCall(call)
  const answeredIcon = call.kind === 'audio' ? Phone : Video
  const names = (call.people ?? [])
    .map(person => personText(person, t))
    .filter(Boolean)
    // Isolate each name, or a Latin one would reorder its neighbours in a right-to-left list.
    .map(name => (isRtl ? `\u2068${name}\u2069` : name))
  const notes = [
    call.startedAt && t('meetings.chat.callRecord.started', { time: format.dateTime(call.startedAt) }),
    names.length > 0 && t('meetings.chat.callRecord.joined', { names: format.list(names) }),
  ].filter(Boolean)
  return (
    <div className={`flex ${BUBBLE_WIDTH} items-center gap-3 rounded-xl border border-line p-2 pe-3`}>
      <CardTile icon={unanswered ? PhoneMissed : answeredIcon} tone={unanswered ? 'danger' : 'success'} />
      <div className="min-w-0">
        <p className="text-sm font-semibold">{callRecordText(call, t)}</p>
        {notes.length > 0 && <p className="text-xs text-muted tabular-nums">{notes.join(' · ')}</p>}
        {call.notes?.map(({ id, status }) => (
          <NoteLink key={id} id={id} className="block w-fit rounded-xs text-xs text-accent hover:underline">
            {t(
              status === 'listening' || status === 'writing'
                ? 'meetings.chat.callRecord.notesWriting'
                : 'meetings.chat.callRecord.notes',
            )}
          </NoteLink>
        ))}
      </div>
      {unanswered && onCallBack && (
        <Button
          variant="secondary"
          size="sm"
          leadingIcon={<Phone aria-hidden="true" />}
          onClick={() => onCallBack(call.kind)}
          className="ms-2"
        >
          {t('meetings.chat.callRecord.callBack')}
        </Button>
      )}
    </div>
  )
}

function personText({ name, guest, erased }: CallRecord['people'][number], t: I18nContext['t']): string {
  if (erased) return t('meetings.chat.callRecord.erasedGuest')
  return guest && name ? t('meetings.call.guest', { name }) : name
}
