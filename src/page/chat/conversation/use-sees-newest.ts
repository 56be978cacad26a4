import { useState } from 'react'
import { useIsLooking } from '../../desktop/visibility'

/**
 * Whether a list's newest message counts as read: the window is visible, and the list is shown and scrolled to its end.
 * The second value is the list's `onSeesEnd`.
 */
export function useSeesNewest(shown: boolean): [boolean, (seesEnd: boolean) => void] {
  const [seesEnd, setSeesEnd] = useState(true)
  return [useIsLooking() && shown && seesEnd, setSeesEnd]
}
