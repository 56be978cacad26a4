import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { MeetingReminders, SentReminder } from '@velto/api-client'
import { describeMeetingsError } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, isReadable, Notice, SectionCard, Skeleton } from '../../kit'
import { RetryButton } from '../../meetings-common/states'
import { unsent, useUnsent } from '../../unsent'
import { Note, UnsavedMark } from '../parts/pieces'
import { useWrite } from '../../writes/use-write'
import { reminderClient, remindersQuery } from './queries'
import { ReminderFields } from './reminder-fields'
import { guestLanguageOr, guestsToWire, reminderGuestsOf, reminderOffsetLabel } from './reminders'

type ReminderEdits = Partial<Pick<MeetingReminders, 'reminders' | 'guests'>>

const reminderDrafts = unsent<ReminderEdits | null>(null)

export function RemindersCard({ meetingId }: { meetingId: string }) {
  const t = useTranslate()
  const query = useQuery(remindersQuery(meetingId))
  const draft = useUnsent(reminderDrafts, meetingId)
  const save = useSaveReminders(meetingId)
  const record = query.data
  function discard() {
    reminderDrafts.put(meetingId, null)
    save.reset()
  }
  return (
    <SectionCard
      title={t('meetings.reminders.title')}
      note={record && t('meetings.reminders.note')}
      actions={draft && record?.canEdit && <UnsavedMark saving={save.isPending} onDiscard={discard} />}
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
          (record.canEdit ? (
            <RemindersForm meetingId={meetingId} record={record} save={save} />
          ) : (
            <RemindersSummary record={record} />
          ))}
        {record && <SentLog sent={record.sent} />}
      </div>
    </SectionCard>
  )
}

function useSaveReminders(meetingId: string) {
  const queryClient = useQueryClient()
  return useWrite('meetings.reminders.saveFailed', async (edits: ReminderEdits) => {
    const update = { ...edits, ...(edits.guests && { guests: guestsToWire(edits.guests) }) }
    const saved = await reminderClient().update(meetingId, update)
    const { queryKey } = remindersQuery(meetingId)
    // A read that began before the save would bring the old record back.
    await queryClient.cancelQueries({ queryKey })
    queryClient.setQueryData(queryKey, held => held && saved)
    // More may have been changed while the save ran.
    if (reminderDrafts.of(meetingId) === edits) reminderDrafts.put(meetingId, null)
  })
}

interface RemindersFormProps {
  meetingId: string
  record: MeetingReminders
  save: ReturnType<typeof useSaveReminders>
}

function RemindersForm({ meetingId, record, save }: RemindersFormProps) {
  const { t, locale } = useI18n()
  const draft = useUnsent(reminderDrafts, meetingId)
  const edit = (edits: ReminderEdits) => reminderDrafts.put(meetingId, edits)
  return (
    <>
      <ReminderFields
        offsets={draft?.reminders ?? record.reminders}
        onOffsetsChange={reminders => edit({ ...draft, reminders })}
        guests={draft?.guests ?? reminderGuestsOf(record)}
        onGuestsChange={guests => edit({ ...draft, guests })}
        defaultLocale={guestLanguageOr(locale)}
      />
      {save.error && (
        <Notice variant="danger" title={describeMeetingsError(save.error, t, save.failure.fallbackKey).message} />
      )}
      {save.isSuccess && !draft && <Notice variant="success" title={t('meetings.reminders.saved')} />}
      <Button
        size="sm"
        className="self-start"
        loading={save.isPending}
        disabled={!draft}
        onClick={event => draft && isReadable(event.currentTarget.parentElement) && save.mutate(draft)}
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
