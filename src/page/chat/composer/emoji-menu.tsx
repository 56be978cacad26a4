import { type KeyboardEvent, useEffect, useRef } from 'react'
import { APP_ACCENT_CLASSES, isRtlElement, joinClasses } from '../../kit'

const COLUMNS = 8

const EMOJI_PALETTE = '😀 😂 😊 😍 🤔 😮 😢 😡 👍 👎 👏 🙏 💪 🎉 ✅ ❌ ⚠️ ❤️ 🔥 ⭐ ☕ 📎 📅 💡'.split(' ')

interface EmojiMenuProps {
  label: string
  /** Opened by keyboard: the arrow keys start in the menu. */
  takesFocus: boolean
  onPick: (emoji: string) => void
}

export function EmojiMenu({ label, takesFocus, onPick }: EmojiMenuProps) {
  const menu = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (takesFocus) menu.current?.querySelector('button')?.focus({ preventScroll: true })
  }, [takesFocus])

  function onKeyDown(event: KeyboardEvent<HTMLDivElement>) {
    const forward = isRtlElement(event.currentTarget) ? -1 : 1
    const steps: Record<string, number> = {
      ArrowRight: forward,
      ArrowLeft: -forward,
      ArrowDown: COLUMNS,
      ArrowUp: -COLUMNS,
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
      className="absolute start-0 bottom-[calc(100%+0.375rem)] z-(--z-popover) grid grid-cols-8 rounded-xl bg-surface-float p-1 shadow-float"
    >
      {EMOJI_PALETTE.map(emoji => (
        <button
          key={emoji}
          type="button"
          role="menuitem"
          aria-label={emoji}
          onMouseDown={event => event.preventDefault()}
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
