import type { ChatMessage, MessageQuote } from '@velto/api-client'
import type { ReactNode } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses } from '../../kit'
import { type FetchBytes, MessageAttachment } from '../attachments'
import { UNREADABLE_KIND } from '../record-readers'
import { BUBBLE_WIDTH, bubbleFrame, bubbleShape } from './card'
import { MessageBody } from './message-body'
import { VoiceMessagePlayer } from './voice-message-player'

/** A deleted or unreadable message is only an outline, whoever wrote it. */
const ABSENT_FRAME = 'px-3 py-1.75 text-muted italic inset-ring inset-ring-line-strong'

interface BubbleProps {
  message: ChatMessage
  isMine: boolean
  mentionsMe: boolean
  editing: boolean
  children: ReactNode
}

export function Bubble({ message, isMine, mentionsMe, editing, children }: BubbleProps) {
  const absent = message.deleted || message.kind === UNREADABLE_KIND
  // A file renders its own frame, because images have none.
  const framed = absent || message.kind !== 'file' || !message.attachment
  if (editing) return <div className={`w-full ${BUBBLE_WIDTH}`}>{children}</div>
  return (
    <div
      className={joinClasses(
        'flex min-w-0 flex-col wrap-break-word in-[article:focus-visible]:shadow-focus',
        BUBBLE_WIDTH,
        mentionsMe && 'ring-[1.5px] ring-accent',
        bubbleShape(isMine),
        // Clipped, because stacked combining marks paint far outside their line.
        framed && `overflow-clip ${absent ? ABSENT_FRAME : bubbleFrame(isMine)}`,
      )}
    >
      {children}
    </div>
  )
}

export function QuoteBlock({ quote, inverse }: { quote: MessageQuote; inverse: boolean }) {
  const t = useTranslate()
  const lost = quote.hidden ? 'meetings.chat.quote.unavailable' : quote.deleted ? 'meetings.chat.deletedMessage' : null
  return (
    <blockquote
      className={joinClasses(
        'relative -mx-1.25 mt-px mb-1.5 flex flex-col items-start overflow-hidden rounded-sm px-2.25 py-1.25 text-xs',
        'before:absolute before:inset-y-0 before:start-0 before:w-0.5',
        inverse
          ? 'bg-bubble-own-inset text-bubble-own-muted before:bg-bubble-own-muted'
          : 'bg-surface-raised text-muted before:bg-accent',
      )}
    >
      {lost ? (
        t(lost)
      ) : (
        <>
          {quote.authorName && (
            <span className={joinClasses('font-semibold', inverse ? 'text-bubble-own-text' : 'text-text')}>
              <bdi>{quote.authorName}</bdi>
            </span>
          )}
          <span dir="auto" className="line-clamp-2">
            {quote.kind === 'voice' ? t('meetings.chat.voice.label') : quote.text}
          </span>
        </>
      )}
    </blockquote>
  )
}

interface ContentProps {
  message: ChatMessage
  body: string
  inverse: boolean
  byColleague: boolean | undefined
  fetchBytes: FetchBytes | undefined
}

export function Content({ message, body, inverse, byColleague, fetchBytes }: ContentProps) {
  const { kind, deleted, attachment } = message
  const t = useTranslate()
  if (deleted) return <p>{t('meetings.chat.deletedMessage')}</p>
  if (kind === UNREADABLE_KIND) return <p>{t('meetings.chat.unreadableMessage')}</p>
  if (kind !== 'file' && kind !== 'voice') return <MessageBody {...{ body, inverse, byColleague }} />
  if (!attachment) return <p dir="auto">{body}</p>
  const file = { attachment, inverse, fetchBytes }
  return kind === 'voice' ? <VoiceMessagePlayer {...file} /> : <MessageAttachment {...file} />
}
