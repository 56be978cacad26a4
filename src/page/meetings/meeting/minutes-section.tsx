import type { MeetingDetail, MeetingMinutes } from '@velto/api-client'
import { useState } from 'react'
import { getClient } from '../../api'
import { useI18n } from '../../i18n'
import { Button, FailureLine, Field, Input, SectionCard, Textarea } from '../../kit'
import { useMeetingsCan } from '../../session'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { refreshMeetings } from '../parts/cache'
import { Note, ReadField, UnsavedMark } from '../parts/pieces'
import { writtenPart } from '../parts/written'
import { REACHABLE } from './page-parts'

type Texts = Omit<MeetingMinutes, 'publishedAt'>

const useMinutes = writtenPart<Texts>({
  storedIn: ({ minutes }) => ({ body: minutes?.body ?? '', presentSummary: minutes?.presentSummary ?? '' }),
  async save(texts, { meeting, minutes }) {
    await getClient().meetings.minutes.save(meeting.id, texts)
    return { minutes: { ...texts, publishedAt: minutes?.publishedAt ?? null } }
  },
})

export function MinutesSection({ detail }: { detail: MeetingDetail }) {
  const { t, format } = useI18n()
  const mayUpdate = useMeetingsCan('minutes', 'update')
  const mayPublish = useMeetingsCan('minutes', 'approve')
  const written = useMinutes(detail)
  const publishedAt = detail.minutes?.publishedAt ?? null
  const save = useWrite('meetings.minutes.saveFailed', written.save, written.isStored)
  const [publishedBefore, setPublishedBefore] = useState(publishedAt)
  const publish = useWrite(
    'meetings.minutes.publishFailed',
    async () => {
      await written.checkSeen()
      await getClient().meetings.minutes.publish(detail.meeting.id)
      refreshMeetings()
    },
    () => publishedAt !== publishedBefore,
  )
  function discard() {
    written.discard()
    save.reset()
  }
  const bind = (field: keyof Texts) => ({
    value: written.record[field],
    onChange: (event: { target: { value: string } }) => written.edit({ [field]: event.target.value }),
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
      actions={written.isEdited && <UnsavedMark saving={written.isSaving} onDiscard={discard} />}
    >
      <div className="flex flex-col gap-3.5">
        {mayUpdate ? (
          <>
            <Field label={t('meetings.minutes.field.present')} hint={t('meetings.minutes.field.presentHint')}>
              <Input {...bind('presentSummary')} />
            </Field>
            <Field label={t('meetings.minutes.field.body')}>
              <Textarea {...bind('body')} rows={6} placeholder={t('meetings.minutes.field.bodyPlaceholder')} />
            </Field>
          </>
        ) : (
          <>
            <ReadField label={t('meetings.minutes.field.present')} value={written.record.presentSummary} />
            <ReadField label={t('meetings.minutes.field.body')} value={written.record.body} />
            {written.isEdited && <FailureLine>{t('errors.forbidden')}</FailureLine>}
          </>
        )}
        <WriteFailure {...save.failure} error={save.error ?? written.refusal} />
        <WriteFailure {...publish.failure} />
        {mayUpdate && (
          <div className="flex flex-wrap gap-2">
            <Button
              variant="secondary"
              size="sm"
              loading={written.isSaving}
              disabled={!written.isEdited}
              onClick={() => {
                // "Save the minutes first" has been done.
                publish.reset()
                save.mutate()
              }}
            >
              {t('meetings.minutes.action.save')}
            </Button>
            {mayPublish && (
              // Else the text from before would be published, and "Published" stand above the new one.
              <Button
                size="sm"
                loading={publish.isPending}
                disabled={written.isEdited || written.isSaving}
                onClick={() => {
                  setPublishedBefore(publishedAt)
                  publish.mutate()
                }}
              >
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
