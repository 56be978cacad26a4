import type { MeetingDetail } from '@velto/api-client'
import { CalendarX } from 'lucide-react'
import { getClient } from '../../api'
import { withId } from '../../api/readers'
import { useChatDrawer } from '../../chat/workspace'
import { useI18n, useTranslate } from '../../i18n'
import { ActionButton, Badge, FiguresStrip, ifStillWaiting, stillWaitingToWrite, type StripFigure } from '../../kit'
import { useCompanyTimeZone, useCurrentUserId, useMeetingsCan, useUserTimeZone } from '../../session'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { MeetingStatusBadge, NO_VALUE } from '../parts/pieces'
import { RsvpButtons } from '../parts/rsvp-buttons'
import { ActionRow, RecordCard, RecordHeading } from '../record/layout'
import { MeetingFacts } from './meeting-facts'
import { goToPart, type PagePart } from './page-parts'
import { whenLine, withPlaceTime } from './when'

interface MeetingRecordProps {
  detail: MeetingDetail
  title: string
  /** The person may move and cancel the meeting. */
  manages: boolean
  onCancel: () => void
}

/** The top of a meeting's page: when it is, who comes, and what can be done. */
export function MeetingRecord({ detail, title, manages, onCancel }: MeetingRecordProps) {
  const i18n = useI18n()
  const { t } = i18n
  const zone = useUserTimeZone()
  const companyZone = useCompanyTimeZone()
  const me = useCurrentUserId()
  const { meeting, attendees } = detail
  const when = whenLine(meeting, i18n)
  const own = attendees.find(({ userId }) => userId === me)
  return (
    <RecordCard>
      <section data-section="header" className="flex flex-col gap-4.5">
        <RecordHeading
          number={meeting.startsAt ? i18n.format.time(meeting.startsAt) : NO_VALUE}
          name={<bdi>{title}</bdi>}
          sub={when && withPlaceTime(when, zone, companyZone, t)}
          status={
            <>
              <MeetingStatusBadge status={meeting.status} />
              {meeting.seriesId && <Badge>{t('meetings.detail.partOfSeries')}</Badge>}
              {meeting.visibility === 'private' && <Badge>{t('meetings.detail.private')}</Badge>}
            </>
          }
          actions={
            own && meeting.status === 'scheduled' && <RsvpButtons meetingId={meeting.id} current={own.response} />
          }
        />
        <MeetingFigures detail={detail} />
        <NextSteps meetingId={meeting.id} manages={manages} onCancel={onCancel} />
        <MeetingFacts detail={detail} />
      </section>
    </RecordCard>
  )
}

function MeetingFigures({ detail: { attendees, agenda, actionItems } }: { detail: MeetingDetail }) {
  const { t, format } = useI18n()
  const figure = (key: string, labelKey: string, count: number, tone: StripFigure['tone'] = 'plain'): StripFigure => ({
    key,
    label: t(labelKey),
    value: format.number(count),
    tone: tone === 'owe' && count === 0 ? 'plain' : tone,
  })
  const replied = (reply: string) => attendees.filter(({ response }) => response === reply).length
  const figures = [
    figure('people', 'meetings.page.peopleFigure', attendees.length),
    figure('accepted', 'meetings.response.accepted', replied('accepted'), 'gain'),
    figure('unanswered', 'meetings.response.needs_action', replied('needs_action'), 'owe'),
    figure('agenda', 'meetings.agenda.title', agenda.length),
    figure('actions', 'meetings.page.openActionsFigure', actionItems.filter(({ done }) => !done).length, 'owe'),
  ]
  return <FiguresStrip label={t('meetings.page.figuresLabel')} figures={figures} />
}

function NextSteps({
  meetingId,
  manages,
  onCancel,
}: Pick<MeetingRecordProps, 'manages' | 'onCancel'> & { meetingId: string }) {
  const t = useTranslate()
  const { canChat, openChat } = useChatDrawer()
  const mayAddAction = useMeetingsCan('actions', 'create')
  const conversation = useWrite('meetings.detail.conversationFailed', () =>
    getClient().meetings.chat.meetingChannel(meetingId).then(withId),
  )
  const tile = (icon: string, labelKey: string, part: PagePart) => (
    <ActionButton icon={icon} label={t(labelKey)} onClick={() => goToPart(part)} />
  )
  const cancel = {
    key: 'cancel',
    label: t('meetings.detail.action.cancel'),
    icon: <CalendarX />,
    danger: true,
    onSelect: onCancel,
  }
  return (
    <div className="flex flex-col gap-2">
      <ActionRow
        label={t('meetings.page.nextLabel')}
        more={{
          label: t('meetings.page.more'),
          menuLabel: t('meetings.page.moreMenu'),
          items: manages ? [cancel] : [],
        }}
      >
        {canChat && (
          <ActionButton
            icon="💬"
            label={t('meetings.detail.openConversation')}
            disabled={conversation.isPending}
            onClick={() =>
              conversation.mutate(undefined, {
                onSuccess: ifStillWaiting(({ id }) => openChat(id), stillWaitingToWrite()),
              })
            }
          />
        )}
        {tile('✅', 'meetings.agenda.title', 'agenda')}
        {tile('🗒️', 'meetings.minutes.title', 'minutes')}
        {mayAddAction && tile('📌', 'meetings.actions.action.add', 'actions')}
        {manages && tile('📅', 'meetings.detail.action.reschedule', 'manage')}
      </ActionRow>
      <WriteFailure {...conversation.failure} />
    </div>
  )
}
