import { useState } from 'react'
import { Checkbox, Radio, Select, Switch } from '../../../src/page/kit'

export const title = 'Choices'

export function Section() {
  const [some, setSome] = useState(true)
  return (
    <>
      <div className="flex flex-wrap items-center gap-4">
        <Checkbox label="Chosen" defaultChecked />
        <Checkbox label="Not chosen" />
        <Checkbox label="Some" defaultChecked indeterminate={some} onChange={() => setSome(false)} />
      </div>
      <div className="flex flex-wrap items-center gap-4">
        <Checkbox size="sm" label="Small" defaultChecked />
        <Checkbox size="sm" label="Small, not chosen" />
        <Checkbox label="Fixed" defaultChecked disabled />
        <Checkbox label="Choose row" srOnlyLabel />
      </div>
      <div className="flex flex-wrap items-center gap-4">
        <Radio name="answer" label="Yes" defaultChecked />
        <Radio name="answer" label="No" />
        <Radio name="answer" label="Never" disabled />
      </div>
      <Switch label="Start with Windows" defaultChecked />
      <Switch label="Private channel" />
      <Switch label="Only for owners" disabled />
      <Select aria-label="Time zone" defaultValue="cph">
        <option value="cph">Europe/Copenhagen</option>
        <option value="utc">UTC</option>
      </Select>
      <Select aria-label="Attendance" size="sm" className="w-auto">
        <option>Required</option>
        <option>Optional</option>
      </Select>
      <Select aria-label="Language" size={3}>
        <option>English</option>
        <option>Français</option>
        <option>العربية</option>
      </Select>
    </>
  )
}
