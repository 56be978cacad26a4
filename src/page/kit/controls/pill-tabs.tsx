import { type KeyboardEvent, type ReactNode, useRef } from 'react'
import { joinClasses } from '../base/classes'
import { isRtlElement } from '../base/direction'

export interface PillTab {
  key: string
  label: ReactNode
  icon?: ReactNode
  disabled?: boolean
  /** The id of the panel that the tab shows. */
  controls?: string
}

export interface PillTabsProps {
  items: PillTab[]
  selectedKey: string
  onSelect: (key: string) => void
  tabListLabel: string
  isRtl?: boolean
  className?: string
}

export function PillTabs({ items, selectedKey, onSelect, tabListLabel, isRtl, className }: PillTabsProps) {
  const list = useRef<HTMLDivElement>(null)
  const enabled = items.filter(item => !item.disabled)
  const at = enabled.findIndex(item => item.key === selectedKey)
  // With nothing selected the first tab is the tab stop, or Tab could not reach the row.
  const stop = at >= 0 ? selectedKey : enabled[0]?.key

  const onKeyDown = (event: KeyboardEvent) => {
    const next = (isRtl ?? isRtlElement(list.current)) ? 'ArrowLeft' : 'ArrowRight'
    const targets: Record<string, number> = { ArrowLeft: at - 1, ArrowRight: at - 1, Home: 0, End: -1 }
    targets[next] = (at + 1) % enabled.length
    const target = enabled.at(targets[event.key] ?? Number.NaN)
    if (at < 0 || !target || !(event.key in targets)) return
    event.preventDefault()
    onSelect(target.key)
    list.current?.querySelectorAll<HTMLElement>('[role=tab]')[items.indexOf(target)]?.focus()
  }

  return (
    <div
      ref={list}
      role="tablist"
      aria-label={tabListLabel}
      className={joinClasses(
        'inline-flex max-w-full flex-wrap rounded-[1.125rem] bg-surface-sunken inset-ring inset-ring-line',
        className,
      )}
    >
      {items.map(({ key, label, icon, disabled, controls }) => (
        <button
          key={key}
          type="button"
          role="tab"
          onKeyDown={onKeyDown}
          aria-selected={key === selectedKey}
          aria-controls={controls}
          disabled={disabled}
          tabIndex={key === stop ? 0 : -1}
          onClick={() => onSelect(key)}
          className="group h-9 rounded-full p-[3px] text-sm font-medium text-muted outline-hidden disabled:opacity-50 aria-selected:text-text pointer-coarse:h-11"
        >
          <span className="flex h-full items-center gap-1.5 rounded-full px-3.5 group-not-disabled:group-hover:text-text group-focus-visible:shadow-focus! group-aria-selected:bg-surface-raised group-aria-selected:shadow-chip [&_svg]:size-4">
            {icon && (
              <span aria-hidden="true" className="contents">
                {icon}
              </span>
            )}
            {label}
          </span>
        </button>
      ))}
    </div>
  )
}
