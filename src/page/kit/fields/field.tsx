import { cloneElement, useId, useState, type ReactElement, type ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { TellField } from './reason'

interface ControlProps {
  id?: string
  'aria-describedby'?: string
  'aria-invalid'?: boolean | 'true' | 'false' | 'grammar' | 'spelling'
  'aria-required'?: boolean | 'true' | 'false'
}

export interface FieldProps {
  label: ReactNode
  hint?: ReactNode
  error?: ReactNode
  required?: boolean
  className?: string
  children: ReactElement<ControlProps>
}

/** Gives one control its label, its hint or error, and tells assistive technology that they belong together. */
export function Field({ label, hint, error: given, required = false, className, children }: FieldProps) {
  const [told, setTold] = useState('')
  const error = told || given
  const generated = useId()
  const id = children.props.id ?? generated
  const note = error ? `${id}-error` : hint ? `${id}-hint` : undefined
  return (
    <div className={joinClasses('flex min-w-0 flex-col gap-1.5', className)}>
      <label htmlFor={id} className="text-sm font-medium">
        {label}
        {required && (
          <span aria-hidden="true" className="ms-0.75 text-danger-text">
            *
          </span>
        )}
      </label>
      <TellField value={setTold}>
        {cloneElement(children, {
          id,
          ...(note && { 'aria-describedby': note }),
          ...(error && { 'aria-invalid': true }),
          ...(required && { 'aria-required': true }),
        })}
      </TellField>
      {!error && hint && (
        <p id={note} className="text-xs text-muted">
          {hint}
        </p>
      )}
      {error && (
        <p id={note} role="alert" className="text-xs text-danger-text">
          {error}
        </p>
      )}
    </div>
  )
}
