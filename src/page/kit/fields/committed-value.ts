import { useRef, useState, type ChangeEvent } from 'react'

const nothing = () => undefined
const no = () => false

/** A change event for handlers that expect one; nothing is dispatched, so no ancestor hears of it. */
export function syntheticChangeEvent(element: HTMLInputElement): ChangeEvent<HTMLInputElement> {
  return {
    target: element,
    currentTarget: element,
    type: 'change',
    bubbles: true,
    cancelable: false,
    defaultPrevented: false,
    eventPhase: 0,
    isTrusted: false,
    nativeEvent: new Event('change'),
    timeStamp: Date.now(),
    preventDefault: nothing,
    stopPropagation: nothing,
    persist: nothing,
    isDefaultPrevented: no,
    isPropagationStopped: no,
  }
}

export interface CommittedValueProps {
  value?: string
  defaultValue?: string
  onValueChange?: (value: string) => void
  onChange?: (event: ChangeEvent<HTMLInputElement>) => void
}

/** The value behind a field of typed text. It lives in a hidden input, so that forms post it and not the text. */
export function useCommittedValue({ value, defaultValue = '', onValueChange, onChange }: CommittedValueProps) {
  const [own, setOwn] = useState(defaultValue)
  const hidden = useRef<HTMLInputElement>(null)

  function commit(next: string) {
    if (value === undefined) setOwn(next)
    const element = hidden.current
    // Set synchronously: the key that commits may also submit the form.
    if (element) element.value = next
    onValueChange?.(next)
    if (element) onChange?.(syntheticChangeEvent(element))
  }

  return { committed: value ?? own, commit, hidden }
}
