import type { ReminderGuest } from '@velto/api-client'
import { Plus, X } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import { useI18n, useTranslate } from '../../i18n'
import { Button, Field, IconButton, Input, isComposing, Select } from '../../kit'
import {
  GUEST_LANGUAGES,
  guestLanguageOr,
  guestRefusalKey,
  languageNativeName,
  MAX_REMINDER_GUESTS,
  normaliseGuestEmail,
  REMINDER_OFFSETS,
  reminderOffsetLabel,
  toggleOffset,
} from './reminders'

interface OffsetProps {
  offsets: number[]
  onOffsetsChange: (offsets: number[]) => void
}

interface GuestProps {
  guests: ReminderGuest[]
  onGuestsChange: (guests: ReminderGuest[]) => void
  /** The language that a new guest starts with. */
  defaultLocale: string
}

/** When a meeting reminds its people, and which guests from outside it reminds too. */
export function ReminderFields({ offsets, onOffsetsChange, ...guests }: OffsetProps & GuestProps) {
  const t = useTranslate()
  return (
    <div className="flex flex-col gap-4">
      <OffsetPills offsets={offsets} onOffsetsChange={onOffsetsChange} />
      <div role="group" aria-label={t('meetings.reminders.guests.title')} className="flex flex-col gap-2">
        <div>
          <p className="text-sm font-medium">{t('meetings.reminders.guests.title')}</p>
          <p className="text-xs text-muted">{t('meetings.reminders.guests.note')}</p>
        </div>
        <GuestList {...guests} />
        <NewGuest {...guests} />
      </div>
    </div>
  )
}

function OffsetPills({ offsets, onOffsetsChange }: OffsetProps) {
  const i18n = useI18n()
  const { t } = i18n
  return (
    <fieldset>
      <legend className="mb-2 text-sm font-medium">{t('meetings.reminders.when')}</legend>
      <div data-reminder-offsets="pills" className="flex flex-wrap gap-1.5">
        {REMINDER_OFFSETS.map(offset => (
          <label
            key={offset}
            className="relative flex h-7 items-center rounded-full border border-line-strong px-3 text-sm font-medium tabular-nums hover:border-line-control has-checked:border-accent has-checked:bg-accent-tint has-checked:text-accent-strong has-focus-visible:shadow-focus"
          >
            <input
              type="checkbox"
              className="absolute inset-0 size-full appearance-none outline-hidden"
              checked={offsets.includes(offset)}
              onChange={event => onOffsetsChange(toggleOffset(offsets, offset, event.target.checked))}
            />
            {reminderOffsetLabel(offset, i18n)}
          </label>
        ))}
      </div>
      {offsets.length === 0 && <p className="mt-1.5 text-xs text-muted">{t('meetings.reminders.none')}</p>}
    </fieldset>
  )
}

function GuestList({ guests, onGuestsChange }: GuestProps) {
  const t = useTranslate()
  if (guests.length === 0) return <p className="text-sm text-muted">{t('meetings.reminders.guests.empty')}</p>
  return (
    <ul data-guests="list" className="divide-y border-y">
      {guests.map(({ email, name, locale }) => (
        <li key={email} className="flex items-center gap-2.5 py-1.5">
          <div className="min-w-0 flex-1 wrap-anywhere">
            <bdi dir="ltr">{email}</bdi>
            <p className="text-xs text-muted">
              {name && (
                <>
                  <bdi>{name}</bdi>
                  {' · '}
                </>
              )}
              <bdi>{languageNativeName(locale)}</bdi>
            </p>
          </div>
          <IconButton
            size="sm"
            icon={<X />}
            label={t('meetings.reminders.guests.remove', { email })}
            onClick={() => onGuestsChange(guests.filter(guest => guest.email !== email))}
          />
        </li>
      ))}
    </ul>
  )
}

function NewGuest({ guests, onGuestsChange, defaultLocale }: GuestProps) {
  const t = useTranslate()
  const [typed, setTyped] = useState('')
  const [name, setName] = useState('')
  const [locale, setLocale] = useState(defaultLocale)
  const [refusalKey, setRefusalKey] = useState<string | null>(null)

  function add() {
    const email = normaliseGuestEmail(typed)
    const refused = guestRefusalKey(email, guests)
    setRefusalKey(refused)
    if (refused || email === null) return
    onGuestsChange([...guests, { email, name: name.trim(), locale }])
    setTyped('')
    setName('')
  }

  // The fields may stand inside another form, which Enter must not submit.
  function addOnEnter(event: KeyboardEvent) {
    if (event.key !== 'Enter' || isComposing(event)) return
    event.preventDefault()
    add()
  }

  return (
    <div className="flex flex-wrap items-start gap-3">
      <Field
        label={t('meetings.reminders.guests.email')}
        error={refusalKey && t(refusalKey, { max: MAX_REMINDER_GUESTS })}
        className="flex-[3_1_13rem]"
      >
        <Input
          type="email"
          dir="ltr"
          autoComplete="off"
          value={typed}
          // A form sent now would leave this guest out.
          data-unreadable={typed.trim() ? true : undefined}
          onFocus={() => typed.trim() && setRefusalKey(held => held ?? 'meetings.reminders.guests.notAdded')}
          onKeyDown={addOnEnter}
          onChange={event => {
            setTyped(event.target.value)
            setRefusalKey(null)
          }}
        />
      </Field>
      <Field label={t('meetings.reminders.guests.name')} className="flex-[2_1_9rem]">
        <Input value={name} onKeyDown={addOnEnter} onChange={event => setName(event.target.value)} />
      </Field>
      <div className="flex items-end gap-3">
        <Field label={t('meetings.reminders.guests.language')} className="w-32">
          <Select value={locale} onChange={event => setLocale(guestLanguageOr(event.target.value, defaultLocale))}>
            {GUEST_LANGUAGES.map(code => (
              <option key={code} value={code} lang={code}>
                {languageNativeName(code)}
              </option>
            ))}
          </Select>
        </Field>
        <Button variant="secondary" leadingIcon={<Plus aria-hidden="true" />} onClick={add}>
          {t('meetings.reminders.guests.add')}
        </Button>
      </div>
    </div>
  )
}
