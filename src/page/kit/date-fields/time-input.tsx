import { useState, type ComponentProps } from 'react'
import { hasClassLike, joinClasses, SETS_HEIGHT } from '../base/classes'
import { CONTROL_HEIGHT } from '../base/styles'
import { useCommittedValue, type CommittedValueProps } from '../fields/committed-value'
import { TEXT_CONTROL } from '../fields/input'
import { useUnreadable } from '../fields/reason'
import { isComposing } from '../layers/layers'
import { useDateSettings } from './date-settings'
import { looksLikeFullTime, parseTypedTime } from './typed-time'

const SETS_OWN_WIDTH = /^(?:w-|flex-\[|flex-1|basis-)/

export interface TimeInputProps
  extends Omit<ComponentProps<'input'>, keyof CommittedValueProps | 'type'>, CommittedValueProps {}

/** A time of day, typed the way people write it and kept as "HH:MM". */
export function TimeInput({
  value,
  defaultValue,
  onValueChange,
  onChange,
  onFocus,
  onBlur,
  onKeyDown,
  name,
  placeholder = '--:--',
  className,
  'aria-invalid': invalid,
  ...rest
}: TimeInputProps) {
  const { committed: held, commit, hidden } = useCommittedValue({ value, defaultValue, onValueChange, onChange })
  // Null until something is typed, so that a change from outside still shows while the field has the focus.
  const [typed, setTyped] = useState<string | null>(null)
  const committed = held.slice(0, 5)
  const unreadable = typed !== null && parseTypedTime(typed, false) === null
  const { mark, tell } = useUnreadable(unreadable, useDateSettings().labels.enterTime)

  // A time that is set from outside replaces an unreadable text, which would otherwise go on hiding it.
  const [lastCommitted, setLastCommitted] = useState(committed)
  if (committed !== lastCommitted) {
    setLastCommitted(committed)
    if (unreadable) setTyped(null)
  }

  function offer(time: string | null) {
    if (time !== null && time !== committed) commit(time)
  }

  return (
    <>
      <input
        {...rest}
        {...mark}
        type="text"
        dir="ltr"
        inputMode="numeric"
        autoComplete="off"
        data-time-input=""
        placeholder={placeholder}
        value={typed ?? committed}
        aria-invalid={unreadable || invalid || undefined}
        className={joinClasses(
          TEXT_CONTROL,
          // The digits run left to right; the field still lines up with the page around it.
          'min-w-0 px-3 tabular-nums rtl:text-end',
          !hasClassLike(className, SETS_HEIGHT) && CONTROL_HEIGHT.md,
          !hasClassLike(className, SETS_OWN_WIDTH) && 'w-full',
          className,
        )}
        onChange={event => {
          const text = event.target.value
          setTyped(text)
          if (!text.trim()) offer('')
          else if (looksLikeFullTime(text)) offer(parseTypedTime(text))
        }}
        onFocus={event => {
          if (!unreadable) setTyped(null)
          onFocus?.(event)
        }}
        onBlur={event => {
          if (unreadable) tell()
          else if (typed !== null) {
            offer(parseTypedTime(typed, false))
            setTyped(null)
          }
          onBlur?.(event)
        }}
        onKeyDown={event => {
          if (event.key === 'Enter' && typed !== null && !isComposing(event)) {
            offer(parseTypedTime(typed, false))
            tell()
          }
          onKeyDown?.(event)
        }}
      />
      <input ref={hidden} type="hidden" name={name} value={committed} data-time-value="" />
    </>
  )
}
