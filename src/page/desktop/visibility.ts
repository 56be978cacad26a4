import { useSyncExternalStore } from 'react'

/**
 * Whether somebody can see the page. A window in the notification area or minimised is not seen: nothing that
 * arrives there counts as read.
 */
export const isLooking = (): boolean => document.visibilityState === 'visible'

/** Whether the window is visible and has focus. */
export const isInFront = (): boolean => isLooking() && document.hasFocus()

/** Calls `listener` when the page's visibility changes. Returns the unsubscribe function. */
export function onLookingChange(listener: () => void): () => void {
  document.addEventListener('visibilitychange', listener)
  return () => document.removeEventListener('visibilitychange', listener)
}

export const useIsLooking = (): boolean => useSyncExternalStore(onLookingChange, isLooking)
