import { type RefObject, useLayoutEffect, useRef } from 'react'
import { draftOf, drafts } from '../drafts'

/**
 * Puts the caret at the end of a draft. A refused message comes back in front of what is being typed by then, and the
 * caret stays where it is in that.
 */
export function useCaret(box: RefObject<HTMLTextAreaElement | null>, draftKey: string, text: string): void {
  /** Where the selection begins and ends, counted from the end of the text. Set while the box has yet to follow. */
  const place = useRef<[start: number, end: number] | null>([0, 0])

  useLayoutEffect(
    () =>
      drafts.subscribe(() => {
        if (!box.current) return
        const { value, selectionStart, selectionEnd } = box.current
        const isTyped = value === draftOf(draftKey).text
        place.current = isTyped ? null : [value.length - selectionStart, value.length - selectionEnd]
      }),
    [box, draftKey],
  )

  useLayoutEffect(() => {
    if (!place.current) return
    const [start, end] = place.current
    place.current = null
    box.current?.setSelectionRange(Math.max(0, text.length - start), Math.max(0, text.length - end))
  }, [box, text])
}
