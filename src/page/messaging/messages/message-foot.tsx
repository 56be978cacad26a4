import type { ChatMessage } from '@velto/api-client'
import { Check, CheckCheck } from 'lucide-react'
import { useI18n } from '../../i18n'
import { APP_ACCENT_CLASSES, joinClasses } from '../../kit'
import { NotSentMark, useNotSent } from '../not-sent'

interface MessageFootProps {
  message: ChatMessage
  mentionsMe: boolean
  readByAll: boolean | undefined
  /** If omitted, the reaction chips are read-only. */
  onReact: ((emoji: string) => void) | undefined
  onOpenThread: (() => void) | undefined
}

/** The line under a bubble: reactions, time, marks and the button that opens the thread. */
export function MessageFoot({ message, mentionsMe, readByAll, onReact, onOpenThread }: MessageFootProps) {
  const { t, format } = useI18n()
  const { createdAt, editedAt, deleted, replyCount } = message
  const replyNotSent = useNotSent(message.channelId, message.id)
  const reactions = deleted ? [] : (message.reactions ?? [])
  return (
    <div className="mt-1 flex flex-wrap items-center gap-x-2 gap-y-1 px-0.5 text-2xs leading-4 text-subtle">
      {reactions.length > 0 && (
        <span className="inline-flex flex-wrap gap-1">
          {reactions.map(({ emoji, count, mine }) => (
            <button
              key={emoji}
              type="button"
              aria-pressed={mine}
              aria-label={t('meetings.chat.reactions.label', { emoji, count })}
              disabled={!onReact}
              onClick={() => onReact?.(emoji)}
              className={joinClasses(
                'inline-flex h-6 items-center gap-1 rounded-full border px-1.75 leading-none font-semibold tabular-nums',
                APP_ACCENT_CLASSES.focus,
                mine
                  ? 'border-accent-line bg-accent-tint text-accent-strong'
                  : 'border-line-strong bg-surface-raised text-muted not-disabled:hover:border-line-control',
              )}
            >
              <span className="text-sm leading-none">{emoji}</span>
              {count}
            </button>
          ))}
        </span>
      )}
      {createdAt && (
        <time dateTime={createdAt} title={format.dateTime(createdAt)} className="tabular-nums">
          {format.time(createdAt)}
        </time>
      )}
      {editedAt && !deleted && <span>{t('meetings.chat.edited')}</span>}
      {readByAll !== undefined && !deleted && <Ticks read={readByAll} />}
      {mentionsMe && <span className="font-semibold text-accent">{t('meetings.chat.mentionedYou')}</span>}
      {(replyCount > 0 || replyNotSent) && onOpenThread && (
        <button
          type="button"
          onClick={onOpenThread}
          className={joinClasses('flex rounded-xs font-semibold text-accent hover:underline', APP_ACCENT_CLASSES.focus)}
        >
          {replyNotSent ? <NotSentMark /> : t('meetings.chat.replyCount', { count: replyCount })}
        </button>
      )}
    </div>
  )
}

function Ticks({ read }: { read: boolean }) {
  const { t } = useI18n()
  const label = t(read ? 'meetings.chat.ticks.read' : 'meetings.chat.ticks.sent')
  const Icon = read ? CheckCheck : Check
  return (
    <span role="img" aria-label={label} title={label} className={joinClasses('-ms-1', read && 'text-accent')}>
      <Icon aria-hidden="true" className="size-3.5" />
    </span>
  )
}
