import { useState } from 'react'
import { Field, TimeInput } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Typed times'

export function Section() {
  const [time, setTime] = useState('09:00')
  const [changes, setChanges] = useState(0)
  return (
    <>
      <Field
        label={say('Start', 'البداية')}
        hint={`Kept as ${time || 'nothing'}, changed ${changes} times`}
        className="max-w-48"
      >
        <TimeInput
          name="start"
          value={time}
          onValueChange={setTime}
          onChange={event => event.target.value !== time && setChanges(changes + 1)}
        />
      </Field>
      <Field label={say('End', 'النهاية')} className="max-w-48">
        <TimeInput disabled defaultValue="10:30" />
      </Field>
    </>
  )
}
