import { Plus } from 'lucide-react'
import { type Ref, useState } from 'react'
import { useTranslate } from '../i18n'
import { Button, FailureLine, Notice, Select } from '../kit'
import { usePeopleDirectory } from './people-directory'

/** Tells a picker's user why nobody is offered. */
export function DirectoryFailure() {
  const t = useTranslate()
  if (usePeopleDirectory().reason !== 'failed') return null
  return (
    <Notice variant="warning" title={t('meetings.people.failed.title')}>
      {t('meetings.people.failed.description')}
    </Notice>
  )
}

interface PersonAdderProps {
  /** The select. */
  ref: Ref<HTMLSelectElement>
  label: string
  addLabel: string
  excluded: readonly string[]
  disabled: boolean
  onAdd: (userId: string) => void
}

/** The last row of a picker: a select of the company's people, and a button that adds the chosen one. */
export function PersonAdder({ ref, label, addLabel, excluded, disabled, onAdd }: PersonAdderProps) {
  const t = useTranslate()
  const { people, isLoading } = usePeopleDirectory()
  const [choice, setChoice] = useState('')
  const [isTold, setTold] = useState(false)
  const offered = people.filter(({ id }) => !excluded.includes(id))
  const chosen = offered.some(({ id }) => id === choice) ? choice : ''
  const prompt = isLoading ? t('states.loading') : offered.length > 0 ? label : t('meetings.people.noneLeft')

  function add() {
    onAdd(chosen)
    setChoice('')
  }

  return (
    <div className="flex flex-col gap-2">
      <div className="flex gap-2">
        <Select
          ref={ref}
          aria-label={label}
          value={chosen}
          disabled={disabled || offered.length === 0}
          // A form sent now would leave this person out.
          data-unreadable={chosen ? true : undefined}
          onFocus={() => setTold(true)}
          onChange={event => {
            setChoice(event.target.value)
            setTold(false)
          }}
          className="flex-1"
        >
          <option value="">{prompt}</option>
          {offered.map(person => (
            <option key={person.id} value={person.id}>
              {person.isPending ? `${person.name} — ${t('meetings.people.pending')}` : person.name}
            </option>
          ))}
        </Select>
        <Button
          variant="secondary"
          leadingIcon={<Plus aria-hidden="true" />}
          disabled={disabled || !chosen}
          onClick={add}
        >
          {addLabel}
        </Button>
      </div>
      {isTold && chosen && <FailureLine>{t('meetings.people.notAdded')}</FailureLine>}
    </div>
  )
}
