import type { CallKind, ChatMessage } from '@velto/api-client'
import { Phone, Video } from 'lucide-react'
import { useI18n } from '../../i18n'
import { Button } from '../../kit'
import { callRecordText, isUnansweredCall, parseCallRecord } from '../../messaging/call-record'
import { CallRow, CardTile } from '../../messaging/messages/card'
import { ME } from './records'

/** For an entry that says only that a call began. */
const BEGUN_KEYS = {
  audio: { mine: 'meetings.externalChat.call.line.audioMine', theirs: 'meetings.externalChat.call.line.audioTheirs' },
  video: { mine: 'meetings.externalChat.call.line.videoMine', theirs: 'meetings.externalChat.call.line.videoTheirs' },
}

interface CallLineProps {
  message: ChatMessage
  /** The outside person's. */
  name: string
  brief: boolean
  onCallBack: ((kind: CallKind) => void) | undefined
}

/** What a call left in an outside conversation. */
export function CallLine({ message: { id, body, authorUserId, createdAt }, name, brief, onCallBack }: CallLineProps) {
  const { t, format } = useI18n()
  const mine = authorUserId === ME
  const record = parseCallRecord(body, mine, name)
  const kind = (record?.kind ?? body) === 'video' ? 'video' : 'audio'
  const unanswered = record !== null && isUnansweredCall(record)
  return (
    <CallRow id={id}>
      <div className="flex items-center gap-2.5 rounded-xl border border-line p-1.5 pe-3 has-[button]:pe-1.5">
        <CardTile icon={kind === 'video' ? Video : Phone} tone={unanswered ? 'danger' : 'success'} small />
        <p className="min-w-0 text-sm font-semibold wrap-anywhere">
          {record ? callRecordText(record, t) : t(BEGUN_KEYS[kind][mine ? 'mine' : 'theirs'], { name })}
        </p>
        {createdAt && !brief && (
          <time dateTime={createdAt} className="shrink-0 text-xs text-muted tabular-nums">
            {format.time(createdAt)}
          </time>
        )}
        {unanswered && onCallBack && (
          <Button variant="secondary" size="sm" onClick={() => onCallBack(kind)}>
            {t('meetings.chat.callRecord.callBack')}
          </Button>
        )}
      </div>
    </CallRow>
  )
}
