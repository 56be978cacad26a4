import { X } from 'lucide-react'
import { useRef } from 'react'
import { usePeopleDirectory } from '../../company'
import { DirectoryFailure, PersonAdder } from '../../company/person-adder'
import { useTranslate } from '../../i18n'
import { Avatar, IconButton } from '../../kit'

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
  const { name } = usePeopleDirectory()
  const select = useRef<HTMLSelectElement>(null)

  /** The pressed button is disabled or removed by the change, so focus moves to the select. */
  function change(next: string[]) {
    onChange(next)
    select.current?.focus()
  }

  return (
    <div className="flex flex-col gap-4">
      <DirectoryFailure />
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
      <PersonAdder
        ref={select}
        label={t('meetings.chat.people.choose')}
        addLabel={t('meetings.chat.people.add')}
        excluded={[...value, ...excluded]}
        disabled={disabled}
        onAdd={id => change([...value, id])}
      />
    </div>
  )
}
