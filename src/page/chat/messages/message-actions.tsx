import { REACTION_EMOJI } from '@velto/api-client'
import { MessageSquareReply, Pencil, Quote, SmilePlus, Trash2 } from 'lucide-react'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { APP_ACCENT_CLASSES, IconButton, isRtlElement, joinClasses } from '../../kit'
import { usePopup } from '../use-popup'

export interface MessageActionsProps {
  /** Lies at the start of the row: the person's own bubbles are at its end. */
  own: boolean
  menuOpen: boolean
  onMenu: (open: boolean) => void
  onReact?: ((emoji: string) => void) | undefined
  onQuote?: (() => void) | undefined
  onReply?: (() => void) | undefined
  onEdit?: (() => void) | undefined
  onRemove?: (() => void) | undefined
}

const MENU_HEIGHT = 52

/** What can be done with a message; an action that isn't given has no button. */
export function MessageActions({ own, menuOpen, onMenu, onReact, ...rest }: MessageActionsProps) {
  const { onQuote, onReply, onEdit, onRemove } = rest
  const t = useTranslate()
  const strip = useRef<HTMLDivElement>(null)
  const onKeyDown = usePopup(strip, menuOpen, onMenu)
  const [below, setBelow] = useState(false)

  function toggleMenu() {
    const element = strip.current
    const top = element?.closest('[data-message-list]')?.getBoundingClientRect().top ?? 0
    setBelow((element?.getBoundingClientRect().top ?? 0) - top < MENU_HEIGHT)
    onMenu(!menuOpen)
  }

  const button = { size: 'sm', className: 'size-7!' } as const
  return (
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- catches the keys of the buttons inside
    <div
      ref={strip}
      onKeyDown={onKeyDown}
      className={joinClasses(
        'absolute top-3 z-10 flex rounded-md bg-surface-float p-0.5 text-text shadow-float',
        own ? 'start-0' : 'end-0',
      )}
    >
      {onReact && (
        <IconButton
          {...button}
          label={t('meetings.chat.reactions.add')}
          icon={<SmilePlus />}
          aria-haspopup="menu"
          aria-expanded={menuOpen}
          onClick={toggleMenu}
        />
      )}
      {onQuote && (
        <IconButton
          {...button}
          label={t('meetings.chat.quote.action')}
          icon={<Quote className="rtl:-scale-x-100" />}
          onClick={onQuote}
        />
      )}
      {onReply && (
        <IconButton
          {...button}
          label={t('meetings.chat.reply')}
          icon={<MessageSquareReply className="rtl:-scale-x-100" />}
          onClick={onReply}
        />
      )}
      {onEdit && <IconButton {...button} label={t('meetings.chat.edit')} icon={<Pencil />} onClick={onEdit} />}
      {onRemove && (
        <IconButton
          {...button}
          variant="danger"
          label={t('meetings.chat.remove')}
          icon={<Trash2 />}
          onClick={onRemove}
        />
      )}
      {onReact && menuOpen && (
        <ReactionMenu
          label={t('meetings.chat.reactions.add')}
          onPick={onReact}
          className={joinClasses(
            below ? 'top-[calc(100%+0.25rem)]' : 'bottom-[calc(100%+0.25rem)]',
            own ? 'start-0' : 'end-0',
          )}
        />
      )}
    </div>
  )
}

interface ReactionMenuProps {
  label: string
  onPick: (emoji: string) => void
  className: string
}

function ReactionMenu({ label, onPick, className }: ReactionMenuProps) {
  const menu = useRef<HTMLDivElement>(null)
  useEffect(() => menu.current?.querySelector('button')?.focus({ preventScroll: true }), [])

  function onKeyDown(event: KeyboardEvent<HTMLDivElement>) {
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return
    event.preventDefault()
    const forward = (event.key === 'ArrowRight') !== isRtlElement(event.currentTarget)
    const from = document.activeElement
    const next = forward ? from?.nextElementSibling : from?.previousElementSibling
    if (next instanceof HTMLElement) next.focus()
  }

  return (
    <div
      ref={menu}
      role="menu"
      tabIndex={-1}
      aria-label={label}
      onKeyDown={onKeyDown}
      className={joinClasses('absolute flex rounded-xl bg-surface-float p-1 shadow-float', className)}
    >
      {REACTION_EMOJI.map(emoji => (
        <button
          key={emoji}
          type="button"
          role="menuitem"
          onClick={() => onPick(emoji)}
          className={joinClasses(
            'size-9 rounded-md text-xl leading-none hover:bg-hover active:bg-press',
            APP_ACCENT_CLASSES.focus,
          )}
        >
          {emoji}
        </button>
      ))}
    </div>
  )
}
