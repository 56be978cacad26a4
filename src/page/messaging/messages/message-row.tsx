import type { CallKind, ChatMessage, MessageQuote, PresenceRecord } from '@velto/api-client'
import { type FocusEvent, memo, type ReactNode, useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { catchFocus, joinClasses } from '../../kit'
import { type FetchBytes, MessageAttachment } from '../attachments'
import { PresenceAvatar } from '../presence'
import { CallRecordCard } from './call-record-card'
import { bubbleFrame, bubbleShape } from './card'
import { MessageActions } from './message-actions'
import { MessageBody } from './message-body'
import { MessageEditor } from './message-editor'
import { useMessageEdit, writeEdit } from './message-edits'
import { MessageFoot } from './message-foot'
import { usePointed } from './use-pointed'
import { VoiceMessagePlayer } from './voice-message-player'

/** An omitted callback hides its control. Each callback is told the message, so that rows can share them. */
export interface MessageRowProps {
  message: ChatMessage
  /** The author's presence. */
  presence?: PresenceRecord | undefined
  isMine: boolean
  mentionsMe: boolean
  canWrite: boolean
  onReact?: ((messageId: string, emoji: string, on: boolean) => void) | undefined
  onQuote?: ((message: ChatMessage) => void) | undefined
  onOpenThread?: ((message: ChatMessage) => void) | undefined
  onEdit?: ((messageId: string, body: string) => Promise<void>) | undefined
  onRemove?: ((messageId: string) => void) | undefined
  /** Set only for the user's own messages, when known. */
  readByAll?: boolean | undefined
  fetchBytes?: FetchBytes | undefined
  onCallBack?: ((kind: CallKind) => void) | undefined
}

const NEVER_EDITED = new Set(['file', 'voice', 'system'])

/** One message of a conversation. Memoised, so its props must be stable. */
export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  const { message, onCallBack } = props
  const t = useTranslate()
  if (message.kind !== 'call') return <BubbleRow {...props} />
  return (
    <article tabIndex={-1} data-message={message.id} className="flex justify-center pt-3.5 outline-hidden">
      {message.call && !message.deleted ? (
        <CallRecordCard call={message.call} onCallBack={onCallBack} />
      ) : (
        <p className="text-sm text-subtle">{t('meetings.chat.deletedMessage')}</p>
      )}
    </article>
  )
})

function BubbleRow({
  message,
  presence,
  isMine,
  mentionsMe,
  canWrite,
  readByAll,
  fetchBytes,
  ...can
}: MessageRowProps) {
  const t = useTranslate()
  const row = useRef<HTMLElement>(null)
  const [pointed, pointing] = usePointed(row)
  const [focused, setFocused] = useState(false)
  const [menuOpen, setMenuOpen] = useState(false)
  const { id, kind, deleted } = message
  const author = message.authorName || message.authorUserId || t('meetings.chat.unknownAuthor')
  const body = message.body ?? ''

  const react =
    can.onReact && canWrite
      ? (emoji: string) => {
          const mine = message.reactions?.some(reaction => reaction.emoji === emoji && reaction.mine)
          setMenuOpen(false)
          can.onReact?.(id, emoji, !mine)
        }
      : undefined
  const openThread = can.onOpenThread && (() => can.onOpenThread?.(message))
  const own = isMine && canWrite
  const onEdit = own && !deleted && !NEVER_EDITED.has(kind) ? can.onEdit : undefined
  const held = useMessageEdit(id)
  const edit = onEdit ? held : null
  const editing = edit !== null

  const isInside = editing || menuOpen
  useEffect(() => {
    const element = row.current
    // When the editor or menu closes, lost focus goes to the row instead of the body.
    if (isInside) return () => catchFocus(element)
  }, [isInside])

  function onBlur(event: FocusEvent) {
    if (!event.currentTarget.contains(event.relatedTarget)) setFocused(false)
  }

  const actions = {
    onReact: react,
    onQuote: can.onQuote && canWrite ? () => can.onQuote?.(message) : undefined,
    onReply: openThread,
    onEdit: onEdit && (() => writeEdit(id, body)),
    onRemove: own && can.onRemove ? () => can.onRemove?.(id) : undefined,
  }
  const isActive = !deleted && !editing && (pointed || focused || menuOpen)
  return (
    <article
      ref={row}
      aria-label={author}
      tabIndex={-1}
      data-message={id}
      {...pointing}
      // Only keyboard focus keeps the actions visible; after a mouse click they follow the pointer.
      onFocus={event => setFocused(event.target.matches(':focus-visible'))}
      onBlur={onBlur}
      className="group/message relative grid grid-cols-[1.75rem_minmax(0,1fr)] gap-x-2 pt-2.5 outline-hidden"
    >
      {isMine ? (
        <span />
      ) : (
        <span className="mt-5">
          <PresenceAvatar name={author} presence={presence} size="sm" />
        </span>
      )}
      <div className={joinClasses('flex min-w-0 flex-col', isMine ? 'items-end' : 'items-start')}>
        {!isMine && (
          <span className="mb-1 max-w-full truncate ps-0.5 text-xs font-semibold text-muted">
            <bdi>{author}</bdi>
          </span>
        )}
        <Bubble message={message} isMine={isMine} mentionsMe={mentionsMe} editing={editing}>
          {!deleted && !editing && message.quote && <QuoteBlock quote={message.quote} inverse={isMine} />}
          {edit && onEdit ? (
            <MessageEditor messageId={id} body={body} edit={edit} onSave={onEdit} />
          ) : (
            <Content message={message} body={body} inverse={isMine} fetchBytes={fetchBytes} />
          )}
        </Bubble>
        <MessageFoot
          message={message}
          mentionsMe={mentionsMe}
          readByAll={isMine ? readByAll : undefined}
          onReact={react}
          onOpenThread={openThread}
        />
      </div>
      {isActive && Object.values(actions).some(Boolean) && (
        <MessageActions own={isMine} menuOpen={menuOpen} onMenu={setMenuOpen} {...actions} />
      )}
    </article>
  )
}

interface BubbleProps {
  message: ChatMessage
  isMine: boolean
  mentionsMe: boolean
  editing: boolean
  children: ReactNode
}

function Bubble({ message, isMine, mentionsMe, editing, children }: BubbleProps) {
  // A file renders its own frame, because images have none.
  const framed = message.deleted || message.kind !== 'file' || !message.attachment
  if (editing) return <div className="w-full max-w-[78%]">{children}</div>
  return (
    <div
      className={joinClasses(
        'flex max-w-[78%] min-w-0 flex-col wrap-break-word',
        mentionsMe && 'ring-[1.5px] ring-accent',
        (framed || mentionsMe) && bubbleShape(isMine),
        framed && bubbleFrame(isMine),
      )}
    >
      {children}
    </div>
  )
}

function QuoteBlock({ quote, inverse }: { quote: MessageQuote; inverse: boolean }) {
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
  fetchBytes: FetchBytes | undefined
}

function Content({ message: { kind, deleted, attachment }, body, inverse, fetchBytes }: ContentProps) {
  const t = useTranslate()
  if (deleted) {
    const colour = inverse ? 'text-bubble-own-muted' : 'text-muted'
    return <p className={`italic ${colour}`}>{t('meetings.chat.deletedMessage')}</p>
  }
  if (kind !== 'file' && kind !== 'voice') return <MessageBody body={body} inverse={inverse} />
  if (!attachment) return <p dir="auto">{body}</p>
  const file = { attachment, inverse, fetchBytes }
  return kind === 'voice' ? <VoiceMessagePlayer {...file} /> : <MessageAttachment {...file} />
}
