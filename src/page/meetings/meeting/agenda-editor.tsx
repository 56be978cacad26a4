import { ArrowDown, ArrowUp, Plus, Trash2 } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { usePeopleDirectory } from '../../company'
import { useI18n, useTranslate } from '../../i18n'
import { Button, Field, IconButton, Input, joinClasses, NumberInput, Textarea } from '../../kit'
import { PersonSelect } from '../parts/person-select'
import { NO_VALUE, Note, ReadField } from '../parts/pieces'
import { type AgendaDraft, blankAgendaDraft, lacksTitle, moveRow, tidyRows } from './agenda-rows'

interface AgendaEditorProps {
  rows: AgendaDraft[]
  /** The rows differ from the stored agenda. */
  touched: boolean
  readOnly: boolean
  saving: boolean
  error: ReactNode
  onChange: (rows: AgendaDraft[]) => void
  onSave: () => void
}

export function AgendaEditor({ rows, touched, readOnly, saving, error, onChange, onSave }: AgendaEditorProps) {
  const { t, format } = useI18n()
  const [addedId, setAddedId] = useState<string | null>(null)
  const [wantsTitles, setWantsTitles] = useState(false)
  const list = useRef<HTMLOListElement>(null)
  if (readOnly && rows.length === 0 && !touched) {
    return <p className="p-(--card-padding) text-muted">{t('meetings.agenda.none')}</p>
  }
  const minutes = rows.reduce((sum, row) => sum + row.minutesAllotted, 0)

  function add() {
    const row = blankAgendaDraft()
    setAddedId(row.id)
    onChange([...rows, row])
  }

  function save() {
    const untitled = rows.findIndex(lacksTitle)
    setWantsTitles(untitled >= 0)
    if (untitled >= 0) return list.current?.children[untitled]?.querySelector('input')?.focus()
    onChange(tidyRows(rows))
    onSave()
  }

  return (
    <div className="@container">
      {rows.length === 0 && (
        <p className="px-(--card-padding) pt-(--card-padding) text-muted">
          {t(readOnly ? 'meetings.agenda.none' : 'meetings.agenda.emptyHint')}
        </p>
      )}
      <ol ref={list} className="divide-y">
        {rows.map((row, at) => (
          <li key={row.id} data-agenda-item="card" className="flex gap-3 p-(--card-padding)">
            <span
              className={joinClasses(
                'flex size-6 shrink-0 items-center justify-center rounded-full bg-press text-xs font-semibold text-muted',
                readOnly ? 'mt-5.75' : 'mt-7.5',
              )}
            >
              {format.number(at + 1)}
            </span>
            {readOnly ? (
              <ReadRow row={row} />
            ) : (
              <RowFields
                row={row}
                isNew={row.id === addedId}
                wantsTitle={wantsTitles && lacksTitle(row)}
                onChange={change => onChange(rows.with(at, { ...row, ...change }))}
              >
                <IconButton
                  size="sm"
                  icon={<ArrowUp />}
                  label={t('meetings.agenda.action.moveUp')}
                  disabled={at === 0}
                  onClick={() => onChange(moveRow(rows, at, at - 1))}
                />
                <IconButton
                  size="sm"
                  icon={<ArrowDown />}
                  label={t('meetings.agenda.action.moveDown')}
                  disabled={at === rows.length - 1}
                  onClick={() => onChange(moveRow(rows, at, at + 1))}
                />
                <IconButton
                  size="sm"
                  variant="danger"
                  icon={<Trash2 />}
                  label={t('meetings.agenda.action.remove')}
                  onClick={() => onChange(rows.toSpliced(at, 1))}
                />
              </RowFields>
            )}
          </li>
        ))}
      </ol>
      <div
        className={joinClasses(
          'flex flex-wrap items-center gap-x-3 gap-y-2 px-(--card-padding) py-3 empty:hidden',
          rows.length > 0 && 'border-t',
        )}
      >
        {error}
        {!readOnly && (
          <Button variant="secondary" size="sm" leadingIcon={<Plus aria-hidden="true" />} onClick={add}>
            {t('meetings.agenda.action.add')}
          </Button>
        )}
        {minutes > 0 && <Note>{t('meetings.agenda.totalMinutes', { minutes })}</Note>}
        {!readOnly && (
          <Button size="sm" className="ms-auto" loading={saving} disabled={!touched} onClick={save}>
            {t('meetings.agenda.action.save')}
          </Button>
        )}
      </div>
    </div>
  )
}

interface RowFieldsProps {
  row: AgendaDraft
  isNew: boolean
  wantsTitle: boolean
  onChange: (change: Partial<AgendaDraft>) => void
  /** The buttons that move and remove the row. */
  children: ReactNode
}

function RowFields({ row, isNew, wantsTitle, onChange, children }: RowFieldsProps) {
  const t = useTranslate()
  const bind = (field: 'title' | 'presenterUserId' | 'detail' | 'notes' | 'decision') => ({
    value: row[field],
    onChange: (event: { target: { value: string } }) => onChange({ [field]: event.target.value }),
  })
  return (
    <div className="flex min-w-0 flex-1 flex-col gap-3">
      <div className="flex flex-wrap items-start gap-3">
        <Field
          required
          label={t('meetings.agenda.field.title')}
          error={wantsTitle && t('validation.required')}
          className="flex-[1_1_12rem]"
        >
          {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the person has just asked for this row */}
          <Input {...bind('title')} autoFocus={isNew} placeholder={t('meetings.agenda.field.titlePlaceholder')} />
        </Field>
        <Field label={t('meetings.agenda.field.presenter')} className="w-44 @4xl:w-52">
          <PersonSelect {...bind('presenterUserId')} nobodyLabel={t('meetings.agenda.field.noPresenter')} />
        </Field>
        <Field
          label={t('meetings.agenda.field.minutes')}
          hint={t('meetings.agenda.field.minutesHint')}
          className="w-24"
        >
          <NumberInput
            value={row.minutesAllotted}
            onFocus={event => event.target.select()}
            onValueChange={minutesAllotted => onChange({ minutesAllotted })}
          />
        </Field>
        <div className="mt-7 flex">{children}</div>
      </div>
      <div className="grid gap-3 @xl:grid-cols-3">
        <Field label={t('meetings.agenda.field.detail')}>
          <Textarea {...bind('detail')} rows={2} />
        </Field>
        <Field label={t('meetings.agenda.field.notes')}>
          <Textarea {...bind('notes')} rows={2} />
        </Field>
        <Field label={t('meetings.agenda.field.decision')} hint={t('meetings.agenda.field.decisionHint')}>
          <Textarea {...bind('decision')} rows={2} />
        </Field>
      </div>
    </div>
  )
}

function ReadRow({ row }: { row: AgendaDraft }) {
  const t = useTranslate()
  const directory = usePeopleDirectory()
  const presenter = row.presenterUserId
    ? (directory.name(row.presenterUserId) ?? NO_VALUE)
    : t('meetings.agenda.field.noPresenter')
  return (
    <div className="flex min-w-0 flex-1 flex-col gap-3">
      <div className="flex flex-wrap items-start gap-3">
        <ReadField label={t('meetings.agenda.field.title')} value={row.title} className="flex-[1_1_12rem]" />
        <ReadField label={t('meetings.agenda.field.presenter')} value={presenter} className="w-44 @4xl:w-52" />
        <ReadField
          label={t('meetings.agenda.field.minutes')}
          value={row.minutesAllotted ? t('meetings.schedule.minutes', { minutes: row.minutesAllotted }) : ''}
          className="w-24"
        />
      </div>
      <div className="grid gap-3 @xl:grid-cols-3">
        <ReadField label={t('meetings.agenda.field.detail')} value={row.detail} />
        <ReadField label={t('meetings.agenda.field.notes')} value={row.notes} />
        <ReadField label={t('meetings.agenda.field.decision')} value={row.decision} />
      </div>
    </div>
  )
}
