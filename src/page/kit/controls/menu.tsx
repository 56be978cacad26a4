import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactElement,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { createPortal } from 'react-dom'
import { joinClasses } from '../base/classes'
import { copyContext } from '../base/layer-stack'
import { placeMenu } from '../base/place'
import { usePressOutside } from '../base/press-outside'
import { Slot } from '../base/slot'

export interface MenuItem {
  key: string
  label: ReactNode
  icon?: ReactNode
  onSelect: () => void
  disabled?: boolean
  danger?: boolean
}

interface TriggerProps {
  'aria-haspopup'?: 'menu'
  'aria-expanded'?: boolean
  onClick?: (event: MouseEvent) => void
  onKeyDown?: (event: KeyboardEvent) => void
}

export interface MenuProps {
  trigger: ReactElement<TriggerProps>
  items: MenuItem[]
  menuLabel: string
  align?: 'start' | 'end'
}

/** Turns its trigger into a button that opens a list of actions. */
export function Menu({ trigger, items, menuLabel, align = 'start' }: MenuProps) {
  const [opened, setOpened] = useState<'first' | 'last' | null>(null)
  const wrapper = useRef<HTMLSpanElement>(null)
  const popup = useRef<HTMLDivElement>(null)
  const returnTarget = useRef<Element | null>(null)
  const open = opened !== null

  const enabledItems = () => [...(popup.current?.querySelectorAll<HTMLElement>('[role=menuitem]:enabled') ?? [])]
  const openAt = (end: 'first' | 'last') => {
    returnTarget.current = document.activeElement
    setOpened(end)
  }
  const close = () => setOpened(null)
  const closeAndReturn = () => {
    close()
    giveFocusBack(returnTarget.current)
  }

  useLayoutEffect(() => {
    const list = popup.current
    const from = wrapper.current
    if (!open || !list || !from) return
    const { direction } = getComputedStyle(from)
    list.dir = direction
    copyContext(list, from)
    const size = { width: list.offsetWidth, height: list.offsetHeight }
    const view = { width: window.innerWidth, height: window.innerHeight }
    const { top, left } = placeMenu(from.getBoundingClientRect(), size, view, align, direction === 'rtl')
    Object.assign(list.style, { top: `${top}px`, left: `${left}px`, visibility: 'visible' })
  }, [open, align, items.length])

  useLayoutEffect(() => {
    if (!opened) return
    const target = enabledItems().at(opened === 'first' ? 0 : -1) ?? popup.current
    target?.focus({ preventScroll: true })
  }, [opened])

  const dismiss = () => {
    // The focused item unmounts with the popup; without this, focus would fall back to the body.
    if (popup.current?.contains(document.activeElement)) giveFocusBack(returnTarget.current)
    close()
  }
  usePressOutside(open, dismiss, wrapper, popup)
  // By then the menu no longer stands at its button.
  const onMove = useEffectEvent(({ target }: Event) => {
    if (!(target instanceof Node && popup.current?.contains(target))) dismiss()
  })
  useEffect(() => {
    if (!open) return
    document.addEventListener('scroll', onMove, true)
    window.addEventListener('resize', onMove)
    return () => {
      document.removeEventListener('scroll', onMove, true)
      window.removeEventListener('resize', onMove)
    }
  }, [open])

  const onTriggerKey = (event: KeyboardEvent) => {
    if (event.key === 'ArrowDown' || event.key === 'ArrowUp') {
      event.preventDefault()
      openAt(event.key === 'ArrowDown' ? 'first' : 'last')
    } else if (event.key === 'Escape' && open) {
      event.stopPropagation()
      close()
    }
  }

  const onPopupKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape') {
      // Escape closes only the menu, not the dialog that it was opened in.
      event.preventDefault()
      event.stopPropagation()
      closeAndReturn()
    } else if (event.key === 'Tab') {
      // The popup is portalled to the end of the DOM: focus the trigger, so that Tab continues from there.
      closeAndReturn()
    } else {
      const enabled = enabledItems()
      const target = itemFor(event.key, enabled.indexOf(document.activeElement as HTMLElement), enabled.length)
      if (target === null) return
      event.preventDefault()
      enabled[target]?.focus()
    }
  }

  return (
    <span ref={wrapper} className="inline-flex">
      <Slot
        element={trigger}
        aria-haspopup="menu"
        aria-expanded={open}
        onClick={() => {
          if (open) close()
          else openAt('first')
        }}
        onKeyDown={onTriggerKey}
      />
      {open &&
        createPortal(
          <div
            ref={popup}
            role="menu"
            aria-label={menuLabel}
            tabIndex={-1}
            onKeyDown={onPopupKey}
            className="invisible fixed z-(--z-popover) max-h-[min(24rem,100vh-1rem)] min-w-48 overflow-y-auto rounded-xl bg-surface-float p-1 text-text shadow-float outline-hidden transition-opacity duration-(--duration-fast) starting:opacity-0"
          >
            {items.map((item, at) => (
              <MenuRow
                key={item.key}
                item={item}
                parted={at > 0 && !!item.danger && !items[at - 1]?.danger}
                onSelect={() => {
                  item.onSelect()
                  closeAndReturn()
                }}
              />
            ))}
          </div>,
          document.body,
        )}
    </span>
  )
}

function giveFocusBack(target: Element | null) {
  if (target instanceof HTMLElement) target.focus({ preventScroll: true })
}

/** The index of the item that a key moves to; null for a key that the menu doesn't handle. */
function itemFor(key: string, at: number, count: number): number | null {
  if (key === 'ArrowDown') return (at + 1) % count
  if (key === 'ArrowUp') return (Math.max(at, 0) - 1 + count) % count
  if (key === 'Home') return 0
  if (key === 'End') return count - 1
  return null
}

function MenuRow({ item, parted, onSelect }: { item: MenuItem; parted: boolean; onSelect: () => void }) {
  return (
    <>
      {parted && <hr className="mx-2.5 my-1" />}
      <button
        type="button"
        role="menuitem"
        tabIndex={-1}
        disabled={item.disabled}
        onClick={onSelect}
        className={joinClasses(
          'flex min-h-9 w-full items-center gap-2.5 rounded-md px-2.5 text-start whitespace-nowrap outline-hidden',
          'hover:bg-hover focus-visible:bg-hover active:bg-press disabled:bg-transparent disabled:opacity-50 pointer-coarse:min-h-11',
          '[&_svg]:size-4 [&_svg]:shrink-0',
          item.danger ? 'text-danger-text' : '[&_svg]:text-muted',
        )}
      >
        {item.icon && (
          <span aria-hidden="true" className="contents">
            {item.icon}
          </span>
        )}
        {item.label}
      </button>
    </>
  )
}
