import { X } from 'lucide-react'
import { useRef, useState } from 'react'
import { usePeopleDirectory } from '../../company'
import { useTranslate } from '../../i18n'
import { Avatar, Button, IconButton, Notice, Select } from '../../kit'

interface PeoplePickerProps {
  /** Ids in the order chosen. */
  value: readonly string[]
  onChange: (value: string[]) => void
  excluded?: readonly string[]
  disabled?: boolean
}

const NOBODY: readonly string[] = []

export function PeoplePicker({ value, onChange, excluded = NOBODY, disabled = false }: PeoplePickerProps) {
  const t = useTranslate()
  const { people, isLoading, reason, name } = usePeopleDirectory()
  const [picked, setPicked] = useState('')
  const select = useRef<HTMLSelectElement>(null)
  const offered = people.filter(({ id }) => !value.includes(id) && !excluded.includes(id))
  const prompt = isLoading
    ? 'states.loading'
    : offered.length > 0
      ? 'meetings.chat.people.choose'
      : 'meetings.people.noneLeft'

  /** The pressed button is disabled or removed by the change, so focus moves to the select. */
  function change(next: string[]) {
    onChange(next)
    setPicked('')
    select.current?.focus()
  }

  return (
    <div className="flex flex-col gap-4">
      {reason === 'failed' && (
        <Notice variant="warning" title={t('meetings.people.failed.title')}>
          {t('meetings.people.failed.description')}
        </Notice>
      )}
      {value.length > 0 && (
        <ul className="divide-y">
          {value.map(id => {
            const known = name(id)
            return (
              <li key={id} className="flex h-9.25 items-center gap-2.5">
                {known && <Avatar name={known} size="sm" />}
                <bdi className="min-w-0 flex-1 truncate font-medium">{known ?? '—'}</bdi>
                <IconButton
                  size="sm"
                  label={t('meetings.chat.people.removeChoice', { name: known ?? '—' })}
                  icon={<X />}
                  disabled={disabled}
                  onClick={() => change(value.filter(other => other !== id))}
                />
              </li>
            )
          })}
        </ul>
      )}
      <div className="flex gap-2">
        <Select
          ref={select}
          aria-label={t('meetings.chat.people.choose')}
          value={picked}
          disabled={disabled || isLoading || offered.length === 0}
          onChange={event => setPicked(event.target.value)}
          className="flex-1"
        >
          <option value="">{t(prompt)}</option>
          {offered.map(person => (
            <option key={person.id} value={person.id}>
              {person.isPending ? `${person.name} — ${t('meetings.people.pending')}` : person.name}
            </option>
          ))}
        </Select>
        <Button variant="secondary" disabled={disabled || !picked} onClick={() => change([...value, picked])}>
          {t('meetings.chat.people.add')}
        </Button>
      </div>
    </div>
  )
}
