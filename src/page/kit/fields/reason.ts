import { createContext, use, useLayoutEffect, useState } from 'react'

/** Lets the control inside a field tell the field what is wrong with its text. */
export const TellField = createContext<((reason: string) => void) | null>(null)

/**
 * For a control whose text is read into a value: the value from before must not pass for a text that can't be read.
 * `mark` goes to the input, for `isReadable`; `tell` shows the reason, once the person is done with the text.
 */
export function useUnreadable(isUnreadable: boolean, reason: string) {
  const tellField = use(TellField)
  const [isTold, setTold] = useState(false)
  if (isTold && !isUnreadable) setTold(false)
  const told = isTold ? reason : ''
  useLayoutEffect(() => {
    tellField?.(told)
    return () => tellField?.('')
  }, [tellField, told])
  return { mark: { 'data-unreadable': isUnreadable || undefined }, tell: () => setTold(isUnreadable) }
}

/** Ask this before sending a form. If one of its texts can't be read, the focus goes there, and the form must wait. */
export function isReadable(form: Element | null): boolean {
  const unreadable = form?.querySelector<HTMLElement>('[data-unreadable]')
  unreadable?.focus()
  return !unreadable
}
