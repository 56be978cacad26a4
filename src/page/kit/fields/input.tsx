import { Eye, EyeOff, Search, X } from 'lucide-react'
import { useMemo, useRef, useState, type ComponentProps, type ReactNode } from 'react'
import {
  hasClassLike,
  joinClasses,
  SETS_HEIGHT,
  SETS_MIN_WIDTH,
  SETS_PADDING,
  SETS_WIDTH,
  splitLayoutClasses,
} from '../base/classes'
import { mergeRefs } from '../base/merge-refs'
import { CONTROL_HEIGHT } from '../base/styles'
import { IconButton } from '../controls/button'

/** The common look of everything a person types into or chooses from. */
export const TEXT_CONTROL =
  'appearance-none rounded-md border border-line-strong border-b-line-control bg-surface-raised text-base text-text outline-hidden transition-colors duration-(--duration-fast) placeholder:text-subtle placeholder:opacity-100 focus-visible:border-accent focus-visible:ring-3 focus-visible:ring-accent-tint-strong disabled:cursor-not-allowed disabled:bg-surface-sunken disabled:opacity-50 aria-invalid:border-danger-emphasis aria-invalid:focus-visible:ring-danger-line'

const START_ICON =
  'pointer-events-none absolute inset-y-0 start-3 flex items-center text-subtle [&_svg]:size-4 [&_svg]:shrink-0'

export interface InputProps extends ComponentProps<'input'> {
  startAdornment?: ReactNode
  endAdornment?: ReactNode
}

export function Input({ startAdornment, endAdornment, className, ...rest }: InputProps) {
  const adorned = Boolean(startAdornment || endAdornment)
  const { box, control } = adorned ? splitLayoutClasses(className) : { box: '', control: className }
  const input = (
    <input
      {...rest}
      className={joinClasses(
        TEXT_CONTROL,
        !hasClassLike(control, SETS_HEIGHT) && CONTROL_HEIGHT.md,
        !hasClassLike(control, SETS_WIDTH) && 'w-full',
        !hasClassLike(control, SETS_MIN_WIDTH) && 'min-w-0',
        !hasClassLike(control, SETS_PADDING) && 'px-3',
        Boolean(startAdornment) && 'ps-9',
        Boolean(endAdornment) && 'pe-9 pointer-coarse:pe-12',
        control,
      )}
    />
  )
  if (!adorned) return input
  return (
    <span dir={rest.dir} className={joinClasses('relative block min-w-0', box)}>
      {input}
      {startAdornment && <span className={START_ICON}>{startAdornment}</span>}
      {endAdornment && (
        <span className="absolute inset-y-0 end-1 flex items-center text-subtle [&_svg]:size-4">{endAdornment}</span>
      )}
    </span>
  )
}

export interface PasswordInputProps extends Omit<InputProps, 'type' | 'endAdornment'> {
  showLabel: string
  hideLabel: string
}

export function PasswordInput({ showLabel, hideLabel, disabled, ...rest }: PasswordInputProps) {
  const [shown, setShown] = useState(false)
  return (
    <Input
      {...rest}
      type={shown ? 'text' : 'password'}
      // In a right-to-left page, a trailing symbol of the password would otherwise appear at its start.
      dir="ltr"
      autoCapitalize="none"
      autoCorrect="off"
      spellCheck={false}
      disabled={disabled}
      endAdornment={
        <IconButton
          size="sm"
          label={shown ? hideLabel : showLabel}
          icon={shown ? <EyeOff /> : <Eye />}
          aria-pressed={shown}
          disabled={disabled}
          // Keeps focus and the caret in the input when the password is revealed.
          onMouseDown={event => event.preventDefault()}
          onClick={() => setShown(!shown)}
        />
      }
    />
  )
}

export interface SearchInputProps extends Omit<ComponentProps<'input'>, 'type'> {
  clearLabel?: string
  onClear?: () => void
}

export function SearchInput({ clearLabel = '', onClear, className, value, ref, onKeyDown, ...rest }: SearchInputProps) {
  const own = useRef<HTMLInputElement>(null)
  const merged = useMemo(() => mergeRefs(own, ref), [ref])
  const { box, control } = splitLayoutClasses(className)
  return (
    <span className={joinClasses('relative block min-w-0', box)}>
      <input
        {...rest}
        ref={merged}
        type="search"
        value={value}
        onKeyDown={event => {
          onKeyDown?.(event)
          // Escape first clears the field (the browser does that); only the next one closes a surrounding dialog.
          if (event.key === 'Escape' && event.currentTarget.value) event.stopPropagation()
        }}
        className={joinClasses(
          TEXT_CONTROL,
          CONTROL_HEIGHT.md,
          'w-full min-w-0 ps-9 pe-9 pointer-coarse:pe-12 [&::-webkit-search-cancel-button]:hidden',
          control,
        )}
      />
      <span aria-hidden="true" className={START_ICON}>
        <Search />
      </span>
      {Boolean(value) && onClear && (
        <span className="absolute inset-y-0 end-1 flex items-center">
          <IconButton
            size="sm"
            label={clearLabel}
            icon={<X />}
            onClick={() => {
              onClear()
              // The clear button unmounts with the text, so focus would be lost.
              own.current?.focus()
            }}
          />
        </span>
      )}
    </span>
  )
}

/** Each paragraph runs in the direction of its own script, whatever the language of the page. */
export function Textarea({ rows = 4, className, ...rest }: ComponentProps<'textarea'>) {
  return (
    <textarea
      {...rest}
      rows={rows}
      className={joinClasses(
        TEXT_CONTROL,
        'block w-full min-w-0 resize-y px-3 py-2 [unicode-bidi:plaintext]',
        className,
      )}
    />
  )
}
