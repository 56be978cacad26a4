import { Check, ChevronDown, Minus } from 'lucide-react'
import { useId, useLayoutEffect, useMemo, useRef, type ComponentProps, type ReactNode } from 'react'
import { hasClassLike, joinClasses, SETS_HEIGHT, splitLayoutClasses } from '../base/classes'
import { mergeRefs } from '../base/merge-refs'
import { APP_ACCENT_CLASSES, CONTROL_HEIGHT } from '../base/styles'
import { TEXT_CONTROL } from './input'

export interface SelectProps extends Omit<ComponentProps<'select'>, 'size'> {
  /** "sm" is the small control; a number makes a list of that many rows. */
  size?: 'sm' | number
}

export function Select({ size, className, children, ...rest }: SelectProps) {
  const { box, control } = splitLayoutClasses(className)
  const small = size === 'sm'
  const rows = typeof size === 'number' ? size : undefined
  return (
    <span className={joinClasses('relative block min-w-0', box)}>
      <select
        {...rest}
        size={rows}
        data-size={small ? 'sm' : undefined}
        className={joinClasses(
          TEXT_CONTROL,
          'w-full min-w-0 text-ellipsis',
          rows === undefined && !hasClassLike(control, SETS_HEIGHT) && CONTROL_HEIGHT[small ? 'sm' : 'md'],
          small ? 'ps-2.5 pe-7 text-sm' : 'ps-3 pe-9',
          rows !== undefined && 'py-2',
          control,
        )}
      >
        {children}
      </select>
      {rows === undefined && (
        <span
          aria-hidden="true"
          className={joinClasses(
            'pointer-events-none absolute inset-y-0 flex items-center text-subtle',
            small ? 'end-2 [&>svg]:size-3.5' : 'end-3 [&>svg]:size-4',
          )}
        >
          <ChevronDown />
        </span>
      )}
    </span>
  )
}

const CHOICE = 'relative inline-flex items-center has-disabled:cursor-not-allowed has-disabled:opacity-50'

const BOX =
  'peer m-0 shrink-0 appearance-none border border-line-control bg-surface-raised transition-colors duration-(--duration-fast) disabled:cursor-not-allowed'

const MARK = 'pointer-events-none absolute inset-0 m-auto hidden stroke-3 text-on-emphasis'

export interface CheckboxProps extends Omit<ComponentProps<'input'>, 'type' | 'size'> {
  label: ReactNode
  srOnlyLabel?: boolean
  indeterminate?: boolean
  size?: 'sm' | 'md'
}

export function Checkbox({
  label,
  srOnlyLabel = false,
  indeterminate = false,
  size,
  id,
  className,
  ref,
  ...rest
}: CheckboxProps) {
  const generated = useId()
  const own = useRef<HTMLInputElement>(null)
  const merged = useMemo(() => mergeRefs(own, ref), [ref])
  const small = size === 'sm'

  // A click clears `indeterminate`, so it is set again on every render.
  useLayoutEffect(() => {
    if (own.current) own.current.indeterminate = indeterminate
  })

  return (
    <label
      htmlFor={id ?? generated}
      className={joinClasses(
        CHOICE,
        'pointer-coarse:min-h-11 pointer-coarse:min-w-11',
        srOnlyLabel && 'justify-center',
        small ? 'gap-2 text-sm' : 'gap-2.5 text-base',
      )}
    >
      <span className="relative inline-flex shrink-0">
        <input
          {...rest}
          ref={merged}
          id={id ?? generated}
          type="checkbox"
          data-size={small ? 'sm' : undefined}
          className={joinClasses(
            BOX,
            APP_ACCENT_CLASSES.focus,
            'rounded-xs checked:border-emphasis checked:bg-emphasis indeterminate:border-emphasis indeterminate:bg-emphasis',
            small ? 'size-4' : 'size-5',
            className,
          )}
        />
        <Check
          aria-hidden="true"
          className={joinClasses(MARK, 'peer-checked:block peer-indeterminate:hidden', small ? 'size-3' : 'size-3.5')}
        />
        <Minus
          aria-hidden="true"
          className={joinClasses(MARK, 'peer-indeterminate:block', small ? 'size-3' : 'size-3.5')}
        />
      </span>
      <span className={srOnlyLabel ? 'sr-only' : undefined}>{label}</span>
    </label>
  )
}

export interface RadioProps extends Omit<ComponentProps<'input'>, 'type'> {
  label: ReactNode
}

export function Radio({ label, id, className, ...rest }: RadioProps) {
  const generated = useId()
  return (
    <label htmlFor={id ?? generated} className={joinClasses(CHOICE, 'gap-2.5 text-base pointer-coarse:min-h-11')}>
      <input
        {...rest}
        id={id ?? generated}
        type="radio"
        className={joinClasses(
          BOX,
          APP_ACCENT_CLASSES.focus,
          'size-5 rounded-full checked:border-[0.3125rem] checked:border-accent',
          className,
        )}
      />
      <span>{label}</span>
    </label>
  )
}

export interface SwitchProps extends Omit<ComponentProps<'input'>, 'type' | 'role'> {
  label: ReactNode
  srOnlyLabel?: boolean
}

export function Switch({ label, srOnlyLabel = false, id, className, ...rest }: SwitchProps) {
  const generated = useId()
  return (
    <label
      htmlFor={id ?? generated}
      className={joinClasses(CHOICE, 'gap-2.5 text-base pointer-coarse:min-h-11 pointer-coarse:min-w-11')}
    >
      <span className="relative inline-flex shrink-0">
        <input
          {...rest}
          id={id ?? generated}
          type="checkbox"
          // oxlint-disable-next-line jsx-a11y/role-has-required-aria-props -- a checkbox reports `checked` by itself
          role="switch"
          className={joinClasses(
            'peer m-0 h-6 w-10 shrink-0 appearance-none rounded-full bg-line-control transition-colors duration-(--duration-base) checked:bg-emphasis disabled:cursor-not-allowed',
            APP_ACCENT_CLASSES.focus,
            className,
          )}
        />
        <span
          aria-hidden="true"
          className="pointer-events-none absolute start-0.5 top-0.5 size-5 rounded-full bg-white shadow-glow transition-[inset-inline-start] duration-(--duration-base) ease-out peer-checked:start-4.5"
        />
      </span>
      <span className={srOnlyLabel ? 'sr-only' : undefined}>{label}</span>
    </label>
  )
}
