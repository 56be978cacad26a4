import { type KeyboardEvent, useEffect, useRef } from 'react'
import { APP_ACCENT_CLASSES, isRtlElement, joinClasses } from '../kit'

interface EmojiMenuProps {
  label: string
  emoji: readonly string[]
  /** Emoji per row, for a menu with several rows. */
  columns?: number
  /** Moves focus into the menu when it opens. */
  takesFocus: boolean
  onPick: (emoji: string) => void
  className: string
}

export function EmojiMenu({ label, emoji, columns = 0, takesFocus, onPick, className }: EmojiMenuProps) {
  const menu = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (takesFocus) menu.current?.querySelector('button')?.focus({ preventScroll: true })
  }, [takesFocus])

  function onKeyDown(event: KeyboardEvent<HTMLDivElement>) {
    const forward = isRtlElement(event.currentTarget) ? -1 : 1
    const steps: Record<string, number> = {
      ArrowRight: forward,
      ArrowLeft: -forward,
      ArrowDown: columns,
      ArrowUp: -columns,
    }
    const step = steps[event.key]
    if (!step) return
    event.preventDefault()
    const buttons = [...event.currentTarget.querySelectorAll('button')]
    buttons[buttons.findIndex(button => button === document.activeElement) + step]?.focus()
  }

  return (
    <div
      ref={menu}
      role="menu"
      tabIndex={-1}
      aria-label={label}
      onKeyDown={onKeyDown}
      className={joinClasses('rounded-xl bg-surface-float p-1 shadow-float', className)}
    >
      {emoji.map(each => (
        <button
          key={each}
          type="button"
          role="menuitem"
          aria-label={each}
          onMouseDown={event => event.preventDefault()}
          onClick={() => onPick(each)}
          className={joinClasses(
            'size-9 rounded-md text-xl leading-none hover:bg-hover active:bg-press',
            APP_ACCENT_CLASSES.focus,
          )}
        >
          {each}
        </button>
      ))}
    </div>
  )
}
