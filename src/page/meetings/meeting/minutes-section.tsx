import type { MeetingMinutes } from '@velto/api-client'
import { getClient } from '../../api'
import { useI18n } from '../../i18n'
import { Button, Field, Input, SectionCard, Textarea } from '../../kit'
import { FailureLine } from '../../meetings-common/states'
import { useMeetingsCan } from '../../session'
import { unsent } from '../../unsent'
import { refreshMeetings, showSaved } from '../common/cache'
import { useDraft } from '../common/drafts'
import { Note, UnsavedMark } from '../common/parts'
import { useWrite } from '../../meetings-common/use-write'
import { REACHABLE } from './page-parts'

type Texts = Omit<MeetingMinutes, 'publishedAt'>

/** Only the fields that were typed in: the other one goes on following the stored text. */
const minutesDrafts = unsent<Partial<Texts> | null>(null)

export function MinutesSection({ meetingId, minutes }: { meetingId: string; minutes: MeetingMinutes | null }) {
  const { t, format } = useI18n()
  const mayUpdate = useMeetingsCan('minutes', 'update')
  const mayPublish = useMeetingsCan('minutes', 'approve')
  const { draft, edit, settle } = useDraft(minutesDrafts, meetingId)
  const shown: Texts = { body: minutes?.body ?? '', presentSummary: minutes?.presentSummary ?? '', ...draft }
  const publishedAt = minutes?.publishedAt ?? null

  const save = useWrite('meetings.minutes.saveFailed', async (sent: { texts: Texts; typed: typeof draft }) => {
    await getClient().meetings.minutes.save(meetingId, sent.texts)
    showSaved(meetingId, () => ({ minutes: { ...sent.texts, publishedAt } }))
    settle(sent.typed)
  })
  const publish = useWrite('meetings.minutes.publishFailed', async () => {
    await getClient().meetings.minutes.publish(meetingId)
    refreshMeetings()
  })
  const bind = (field: keyof Texts) => ({
    value: shown[field],
    disabled: !mayUpdate,
    onChange: (event: { target: { value: string } }) => edit({ ...draft, [field]: event.target.value }),
  })

  return (
    <SectionCard
      {...REACHABLE}
      data-section="minutes"
      title={t('meetings.minutes.title')}
      note={
        publishedAt
          ? t('meetings.minutes.publishedOn', { date: format.dateTime(publishedAt) })
          : t('meetings.minutes.draftNote')
      }
      actions={draft && <UnsavedMark />}
    >
      <div className="flex flex-col gap-3.5">
        <Field label={t('meetings.minutes.field.present')} hint={t('meetings.minutes.field.presentHint')}>
          <Input {...bind('presentSummary')} />
        </Field>
        <Field label={t('meetings.minutes.field.body')}>
          <Textarea {...bind('body')} rows={6} placeholder={t('meetings.minutes.field.bodyPlaceholder')} />
        </Field>
        <FailureLine {...save.failure} />
        <FailureLine {...publish.failure} />
        {mayUpdate && (
          <div className="flex flex-wrap gap-2">
            <Button
              variant="secondary"
              size="sm"
              loading={save.isPending}
              onClick={() => save.mutate({ texts: shown, typed: draft })}
            >
              {t('meetings.minutes.action.save')}
            </Button>
            {mayPublish && (
              <Button size="sm" loading={publish.isPending} onClick={() => publish.mutate()}>
                {t('meetings.minutes.action.publish')}
              </Button>
            )}
          </div>
        )}
        <Note>{t('meetings.minutes.publishNote')}</Note>
      </div>
    </SectionCard>
  )
}
