import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useId, useLayoutEffect, useMemo, useRef, useState, type CSSProperties, type Ref } from 'react'
import { cachedDateTimeFormat, formatDayOrInstant, todayIsoDay, utcMidnight } from '../../dates'
import { joinClasses } from '../base/classes'
import { mergeRefs } from '../base/merge-refs'
import { APP_ACCENT_CLASSES } from '../base/styles'
import { Button, IconButton } from '../controls/button'
import {
  addIsoDays,
  addIsoMonths,
  dayAfterKey,
  isoDayInRange,
  monthGrid,
  openingDay,
  secondaryCalendarOf,
} from './calendar-grid'
import { useDateSettings } from './date-settings'

function monthTitle(day: string, locale: string, calendar: string): string {
  return cachedDateTimeFormat(locale, { month: 'long', year: 'numeric' }, 'UTC', calendar).format(utcMidnight(day))
}

function secondTitle(month: string, locale: string, calendar: string): string {
  const last = addIsoDays(addIsoMonths(month, 1), -1)
  const ends = [month, last].map(day => monthTitle(day, locale, calendar))
  return [...new Set(ends)].join(' – ')
}

function dayNumber(day: string, calendar: string): string {
  return cachedDateTimeFormat('en-u-nu-latn', { day: 'numeric' }, 'UTC', calendar).format(utcMidnight(day))
}

/** Languages without short weekday names, such as Arabic, get single letters: seven full names would overlap. */
function weekdayOf(day: string, locale: string): { name: string; shown: string } {
  const write = (weekday: 'long' | 'short' | 'narrow') =>
    cachedDateTimeFormat(locale, { weekday }, 'UTC').format(utcMidnight(day))
  const name = write('short')
  return { name, shown: name === write('long') ? write('narrow') : name }
}

/** Adds the visible day number if the label lacks it, as "01/10/2026" does: voice control finds a day by it. */
function nameOf(day: string, text: string): string {
  const shown = String(Number(day.slice(8)))
  return text.split(/\D+/).includes(shown) ? text : `${shown}, ${text}`
}

export interface CalendarPanelProps {
  value?: string
  min?: string
  max?: string
  allowClear?: boolean
  label: string
  onPick: (day: string) => void
  onClose: () => void
  /** Docks the panel to the bottom edge instead of beside its field. */
  sheet?: boolean
  style?: CSSProperties
  panelRef?: Ref<HTMLDivElement>
}

/** A month of days to pick from. The caller positions it. */
export function CalendarPanel({
  value,
  min,
  max,
  allowClear = false,
  label,
  onPick,
  onClose,
  sheet = false,
  style,
  panelRef,
}: CalendarPanelProps) {
  const { calendar, format, locale, isRtl, weekStartsOn, labels } = useDateSettings()
  const today = todayIsoDay()
  const [focusDay, setFocusDay] = useState(() => openingDay(value, today, min, max))
  const own = useRef<HTMLDivElement>(null)
  const merged = useMemo(() => mergeRefs(own, panelRef), [panelRef])
  const titleId = useId()

  const month = `${focusDay.slice(0, 8)}01`
  const weeks = monthGrid(focusDay, weekStartsOn)
  const second = secondaryCalendarOf(calendar)

  useLayoutEffect(() => {
    const panel = own.current
    // Don't scroll on opening: the panel is not positioned yet.
    const opens = !panel?.contains(document.activeElement)
    panel?.querySelector<HTMLElement>(`[data-iso="${focusDay}"]`)?.focus({ preventScroll: opens })
  }, [focusDay])

  return (
    <div
      ref={merged}
      role="dialog"
      aria-modal="false"
      aria-label={label}
      dir={isRtl ? 'rtl' : 'ltr'}
      data-calendar-panel={sheet ? 'sheet' : 'popover'}
      // A click on plain text keeps focus in the panel, so that its keys still work.
      tabIndex={-1}
      style={sheet ? undefined : style}
      className={joinClasses(
        // With large text the panel can be taller than a small window.
        'fixed z-(--z-popover) max-h-[calc(100dvh-1rem)] overflow-y-auto bg-surface-float p-3 text-base text-text shadow-float outline-hidden',
        sheet
          ? 'inset-x-0 bottom-0 rounded-t-2xl pb-[calc(env(safe-area-inset-bottom)+0.75rem)]'
          : 'w-72 max-w-[calc(100vw-1rem)] rounded-xl',
      )}
      onKeyDown={event => {
        const next = dayAfterKey(focusDay, event, isRtl, weekStartsOn)
        if (next === null && event.key !== 'Escape') return
        event.preventDefault()
        event.stopPropagation()
        if (next === null) onClose()
        else setFocusDay(next)
      }}
    >
      <div className="flex items-center justify-between gap-1">
        <IconButton
          size="sm"
          label={labels.previousMonth}
          icon={<ChevronLeft className="rtl:-scale-x-100" />}
          onClick={() => setFocusDay(addIsoMonths(focusDay, -1))}
        />
        <p id={titleId} aria-live="polite" className="min-w-0 text-center font-semibold">
          {monthTitle(month, locale, 'gregory')}
        </p>
        <IconButton
          size="sm"
          label={labels.nextMonth}
          icon={<ChevronRight className="rtl:-scale-x-100" />}
          onClick={() => setFocusDay(addIsoMonths(focusDay, 1))}
        />
      </div>
      {second && <p className="text-center text-2xs text-muted">{secondTitle(month, locale, second)}</p>}
      <div role="grid" aria-labelledby={titleId} className="my-1.5">
        <div role="row" className="grid grid-cols-7">
          {weeks[0]?.map(day => {
            const { name, shown } = weekdayOf(day, locale)
            return (
              <span
                key={day}
                role="columnheader"
                aria-label={name}
                className="text-center text-2xs leading-7 font-medium text-subtle"
              >
                {shown}
              </span>
            )
          })}
        </div>
        {weeks.map(week => (
          <div key={week[0]} role="row" className="grid grid-cols-7">
            {week.map(day => {
              const selected = day === value
              const allowed = isoDayInRange(day, min, max)
              return (
                <div key={day} role="gridcell" aria-selected={selected}>
                  <button
                    type="button"
                    data-iso={day}
                    tabIndex={day === focusDay ? 0 : -1}
                    aria-label={nameOf(day, formatDayOrInstant(day, { format, calendar, locale }))}
                    aria-current={day === today ? 'date' : undefined}
                    // Not `disabled`: such a day could not take focus, and arrow navigation would stop at it.
                    aria-disabled={!allowed || undefined}
                    onClick={() => allowed && onPick(day)}
                    className={joinClasses(
                      'flex w-full flex-col items-center justify-center rounded-md leading-none tabular-nums pointer-coarse:h-11',
                      second ? 'h-10 gap-0.5' : 'h-8.5',
                      APP_ACCENT_CLASSES.focus,
                      selected
                        ? 'bg-emphasis font-semibold text-on-emphasis'
                        : joinClasses(
                            day === today
                              ? 'font-bold text-accent'
                              : day.slice(0, 7) !== month.slice(0, 7) && 'text-subtle',
                            allowed && 'hover:bg-hover active:bg-press',
                          ),
                      !allowed && 'cursor-not-allowed opacity-50',
                    )}
                  >
                    {Number(day.slice(8))}
                    {second && (
                      // CSS content, not text: the button's label already gives the date in that calendar.
                      <span
                        data-day={dayNumber(day, second)}
                        className={joinClasses(
                          'text-2xs font-normal before:content-[attr(data-day)]',
                          !selected && 'text-subtle',
                        )}
                      />
                    )}
                  </button>
                </div>
              )
            })}
          </div>
        ))}
      </div>
      <div className="flex items-center justify-between">
        {allowClear && (
          <Button variant="ghost" size="sm" onClick={() => onPick('')}>
            {labels.clear}
          </Button>
        )}
        <Button
          variant="secondary"
          size="sm"
          className="ms-auto"
          disabled={!isoDayInRange(today, min, max)}
          onClick={() => onPick(today)}
        >
          {labels.today}
        </Button>
      </div>
    </div>
  )
}
