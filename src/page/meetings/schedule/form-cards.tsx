import type { ReactNode } from 'react'
import { useCountryPack } from '../../company'
import { useI18n, useTranslate } from '../../i18n'
import { Checkbox, Field, Input, SectionCard, Textarea } from '../../kit'
import type { LinkProvider } from '../../meetings-common/cloud/links'
import { ReminderFields } from '../reminders/reminder-fields'
import { guestLanguageOr } from '../reminders/reminders'
import { AttendeePicker } from './attendee-picker'
import type { FieldsProps } from './form'
import { HintedCheckbox } from './hinted-checkbox'
import { JoinFields } from './join-fields'
import { RecurrenceFields } from './recurrence-fields'
import { WhenFields } from './when-fields'

export function FormCards({ autoLink, ...fields }: FieldsProps & { autoLink: LinkProvider | null }) {
  const { plan, change, errors } = fields
  const { t, locale } = useI18n()
  const pack = useCountryPack()
  return (
    <>
      <FormCard titleKey="meetings.schedule.what.title">
        <Field label={t('meetings.schedule.field.subject')} required error={errors.subject}>
          <Input
            dir={plan.subject ? 'auto' : undefined}
            placeholder={t('meetings.schedule.field.subjectPlaceholder')}
            value={plan.subject}
            onChange={event => change({ subject: event.target.value })}
          />
        </Field>
        <Field label={t('meetings.schedule.field.description')}>
          <Textarea
            rows={3}
            dir={plan.description ? 'auto' : undefined}
            value={plan.description}
            onChange={event => change({ description: event.target.value })}
          />
        </Field>
      </FormCard>
      <FormCard titleKey="meetings.schedule.when.title" noteKey="meetings.schedule.when.note">
        <WhenFields {...fields} />
      </FormCard>
      <FormCard titleKey="meetings.schedule.who.title" noteKey="meetings.schedule.who.note">
        <AttendeePicker value={plan.attendees} onChange={attendees => change({ attendees })} error={errors.attendees} />
      </FormCard>
      <FormCard titleKey="meetings.reminders.title" noteKey="meetings.reminders.note">
        <ReminderFields
          offsets={plan.reminders}
          onOffsetsChange={reminders => change({ reminders })}
          guests={plan.guests}
          onGuestsChange={guests => change({ guests })}
          defaultLocale={guestLanguageOr(locale)}
        />
      </FormCard>
      <FormCard titleKey="meetings.join.title" noteKey="meetings.join.note">
        <JoinFields {...fields} autoLink={autoLink} />
      </FormCard>
      <FormCard titleKey="meetings.recurrence.title" noteKey="meetings.recurrence.note">
        <div className="flex">
          <Checkbox
            label={t('meetings.recurrence.repeats')}
            checked={plan.recurrence.enabled}
            onChange={event => change({ recurrence: { ...plan.recurrence, enabled: event.target.checked } })}
          />
        </div>
        <RecurrenceFields
          value={plan.recurrence}
          onChange={recurrence => change({ recurrence })}
          pack={pack}
          error={errors.recurrence}
        />
      </FormCard>
      <FormCard titleKey="meetings.schedule.visibility.title">
        <HintedCheckbox
          label={t('meetings.schedule.field.private')}
          hint={t('meetings.schedule.field.privateHint')}
          checked={plan.isPrivate}
          onChange={isPrivate => change({ isPrivate })}
        />
      </FormCard>
    </>
  )
}

export function FormCard({ titleKey, noteKey, children }: { titleKey: string; noteKey?: string; children: ReactNode }) {
  const t = useTranslate()
  return (
    <SectionCard level={2} title={t(titleKey)} note={noteKey && t(noteKey)}>
      <div className="flex flex-col gap-3">{children}</div>
    </SectionCard>
  )
}
