import { type ReactElement, cloneElement } from 'react'

/** Renders the caller's element with the wrapping control's props merged in. The element's own handlers run first. */
export function Slot<P extends object>({ element, ...own }: { element: ReactElement<P> } & Partial<P>) {
  const given = element.props as Record<string, unknown>
  const merged = Object.entries(own).map(([name, value]) => {
    const first = given[name]
    if (typeof value !== 'function' || typeof first !== 'function') return [name, value]
    const both = (event: unknown) => {
      first(event)
      value(event)
    }
    return [name, both]
  })
  return cloneElement(element, Object.fromEntries(merged) as Partial<P>)
}
