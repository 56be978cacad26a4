import { latinDigits } from '@velto/core/latin-digits'
import { useState } from 'react'
import { isComposing } from '../layers/layers'
import { Input, type InputProps } from './input'

interface NumberInputProps extends Omit<InputProps, 'type' | 'value' | 'defaultValue' | 'onChange' | 'min' | 'max'> {
  value: number
  onValueChange: (value: number) => void
  min?: number
  max?: number
}

// With many more digits a number would read "1e+23" or "Infinity".
const NUMBER = /^(\d{1,9}(\.\d*)?)?$/

/** A number that isn't negative, typed in any digits. The browser's own number field refuses all but the Latin ones. */
export function NumberInput({
  value,
  onValueChange,
  min = 0,
  max = Infinity,
  onBlur,
  onKeyDown,
  ...rest
}: NumberInputProps) {
  // An emptied field counts as 0, but showing that 0 would put it in front of the next digit.
  const [typed, setTyped] = useState<string | null>(null)
  const hold = (number: number) => {
    const held = Math.min(max, Math.max(min, number))
    if (held !== value) onValueChange(held)
    setTyped(null)
  }
  return (
    <Input
      {...rest}
      role="spinbutton"
      aria-valuenow={value}
      aria-valuemin={min}
      aria-valuemax={max === Infinity ? undefined : max}
      inputMode="decimal"
      autoComplete="off"
      value={typed ?? value}
      onChange={event => {
        const text = latinDigits(event.target.value).trim().replace(/[,٫]/, '.')
        if (!NUMBER.test(text)) return
        setTyped(text)
        onValueChange(Number(text))
      }}
      onBlur={event => {
        hold(value)
        onBlur?.(event)
      }}
      onKeyDown={event => {
        onKeyDown?.(event)
        const step = { ArrowUp: 1, ArrowDown: -1 }[event.key]
        if (!step || rest.readOnly || isComposing(event)) return
        event.preventDefault()
        hold(value + step)
      }}
    />
  )
}
