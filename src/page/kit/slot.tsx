import { type ReactElement, cloneElement } from 'react'

/** Draws a caller's element with attributes and handlers of the control around it. */
export function Slot<P extends object>({ element, ...own }: { element: ReactElement<P> } & Partial<P>) {
  return cloneElement(element, own as unknown as Partial<P>)
}
