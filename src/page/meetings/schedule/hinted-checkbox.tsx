import { useId } from 'react'
import { Checkbox } from '../../kit'

interface HintedCheckboxProps {
  label: string
  hint: string
  checked: boolean
  onChange: (checked: boolean) => void
}

export function HintedCheckbox({ label, hint, checked, onChange }: HintedCheckboxProps) {
  const hintId = useId()
  return (
    <div className="flex flex-col items-start gap-1">
      <Checkbox
        label={label}
        aria-describedby={hintId}
        checked={checked}
        onChange={event => onChange(event.target.checked)}
      />
      <p id={hintId} className="ps-7.5 text-xs text-muted">
        {hint}
      </p>
    </div>
  )
}
