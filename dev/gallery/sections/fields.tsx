import { AtSign } from 'lucide-react'
import { useState } from 'react'
import { Field, Input, PasswordInput, SearchInput, Textarea } from '../../../src/page/kit'

export const title = 'Fields'

export function Section() {
  const [search, setSearch] = useState('Autumn')
  return (
    <>
      <Field label="Subject" hint="Shown in everyone’s calendar." required>
        <Input placeholder="For example: weekly production" />
      </Field>
      <Field label="Place" error="Enter a place that exists.">
        <Input defaultValue="Nowhere" />
      </Field>
      <Field label="Room">
        <Input defaultValue="Old office" disabled />
      </Field>
      <Field label="Address">
        <Input type="email" startAdornment={<AtSign />} placeholder="name@company.example" />
      </Field>
      <Field label="Password">
        <PasswordInput showLabel="Show password" hideLabel="Hide password" defaultValue="lamplight-42" />
      </Field>
      <SearchInput
        aria-label="Search"
        clearLabel="Clear search"
        placeholder="Search"
        value={search}
        onChange={event => setSearch(event.target.value)}
        onClear={() => setSearch('')}
      />
      <Field label="Notes">
        <Textarea rows={2} placeholder="What should people know?" />
      </Field>
    </>
  )
}
