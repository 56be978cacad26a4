import { useQuery } from '@tanstack/react-query'
import type { MeetingReminders, SentReminder } from '@velto/api-client'
import { queryClient } from '../../api/query-client'
import { describeMeetingsError } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, isReadable, Notice, SectionCard, Skeleton } from '../../kit'
import { RetryButton } from '../../meetings-common/states'
import { isEqual } from '../../writes/edits'
import { useWrite } from '../../writes/use-write'
import { written } from '../../writes/written'
import { Note, UnsavedMark } from '../parts/pieces'
import { remindersApi, remindersQuery } from './queries'
import { ReminderFields } from './reminder-fields'
import {
  changeTo,
  guestLanguageOr,
  guestsToWire,
  type ReminderEntries,
  reminderOffsetLabel,
  toEntries,
  toLists,
} from './reminders'

const NO_REMINDERS = { reminders: [], guests: [] }

const useReminders = written<ReminderEntries, MeetingReminders | undefined>({
  read: id => remindersApi().get(id),
  storedIn: answer => toEntries(answer ?? NO_REMINDERS),
  async save(entries, now, id) {
    const [stored, { reminders, guests }] = [toLists(toEntries(now!)), toLists(entries)]
    const saved = await remindersApi().update(id, {
      ...(!isEqual(reminders, stored.reminders) && { reminders }),
      ...(!isEqual(guests, stored.guests) && { guests: guestsToWire(guests) }),
    })
    const { queryKey } = remindersQuery(id)
    // A read that began before the save would bring the old record back.
    await queryClient.cancelQueries({ queryKey })
    queryClient.setQueryData(queryKey, held => held && saved)
  },
})

export function RemindersCard({ meetingId }: { meetingId: string }) {
  const t = useTranslate()
  const query = useQuery(remindersQuery(meetingId))
  const record = query.data
  const edited = useReminders(meetingId, record)
  const save = useWrite('meetings.reminders.saveFailed', edited.save, edited.isStored)
  function discard() {
    edited.discard()
    save.reset()
  }
  return (
    <SectionCard
      title={t('meetings.reminders.title')}
      note={record && t('meetings.reminders.note')}
      actions={edited.isEdited && record?.canEdit && <UnsavedMark saving={edited.isSaving} onDiscard={discard} />}
    >
      <div className="flex flex-col gap-3.5">
        {query.isLoading ? (
          <Skeleton />
        ) : (
          (query.isError || !record) && (
            <Notice variant="danger" title={t('meetings.reminders.loadFailed')}>
              <RetryButton query={query} />
            </Notice>
          )
        )}
        {record &&
          (record.canEdit ? <RemindersForm edited={edited} save={save} /> : <RemindersSummary record={record} />)}
        {record && <SentLog sent={record.sent} />}
      </div>
    </SectionCard>
  )
}

interface RemindersFormProps {
  edited: ReturnType<typeof useReminders>
  save: ReturnType<typeof useWrite<void, void>>
}

function RemindersForm({ edited, save }: RemindersFormProps) {
  const { t, locale } = useI18n()
  const { reminders, guests } = toLists(edited.record)
  const error = save.error ?? edited.refusal
  return (
    <>
      <ReminderFields
        offsets={reminders}
        onOffsetsChange={changed => edited.edit(changeTo({ reminders: changed }, edited.record))}
        guests={guests}
        onGuestsChange={changed => edited.edit(changeTo({ guests: changed }, edited.record))}
        defaultLocale={guestLanguageOr(locale)}
      />
      {error && <Notice variant="danger" title={describeMeetingsError(error, t, save.failure.fallbackKey).message} />}
      {save.isSuccess && !edited.isEdited && <Notice variant="success" title={t('meetings.reminders.saved')} />}
      <Button
        size="sm"
        className="self-start"
        loading={edited.isSaving}
        disabled={!edited.isEdited}
        onClick={event => isReadable(event.currentTarget.parentElement) && save.mutate()}
      >
        {t('meetings.reminders.save')}
      </Button>
    </>
  )
}

function RemindersSummary({ record: { reminders, guestCount } }: { record: MeetingReminders }) {
  const i18n = useI18n()
  const { t } = i18n
  return (
    <div>
      <p>{reminders.map(offset => reminderOffsetLabel(offset, i18n)).join(' · ') || t('meetings.reminders.none')}</p>
      {guestCount > 0 && <Note>{t('meetings.reminders.guests.hidden', { count: guestCount })}</Note>}
      <Note>{t('meetings.reminders.organiserOnly')}</Note>
    </div>
  )
}

function SentLog({ sent }: { sent: SentReminder[] }) {
  const i18n = useI18n()
  const { t, format } = i18n
  function lineOf({ offsetMinutes, outcome, at, noticesRaised: notices, emailsQueued: emails }: SentReminder) {
    const offset = reminderOffsetLabel(offsetMinutes, i18n)
    if (outcome === 'superseded') return t('meetings.reminders.sent.superseded', { offset })
    return t('meetings.reminders.sent.sent', { offset, at: at ? format.dateTime(at) : '', notices, emails })
  }
  return (
    <div className="border-t pt-3.5">
      <h4 className="text-xs text-muted">{t('meetings.reminders.sent.title')}</h4>
      {sent.length === 0 ? (
        <p className="text-muted">{t('meetings.reminders.sent.none')}</p>
      ) : (
        <ul>
          {sent.map((reminder, at) => (
            // oxlint-disable-next-line react/no-array-index-key -- the log only grows, and its entries have no id
            <li key={at}>
              {lineOf(reminder)}
              {reminder.emailSkipReason === 'mailUnavailable' && (
                <p className="text-xs text-warning-text">{t('meetings.reminders.sent.mailUnavailable')}</p>
              )}
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
