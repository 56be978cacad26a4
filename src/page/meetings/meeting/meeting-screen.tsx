import { useQuery } from '@tanstack/react-query'
import { isBusyOnly, type MeetingDetail } from '@velto/api-client'
import { ArrowLeft } from 'lucide-react'
import { useDeferredValue, useState } from 'react'
import { Link, useParams } from 'react-router'
import { MeetingNotesSection } from '../../ai-notes/mounts'
import { RecordBoundary } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Notice, PageHead, SectionCard, Skeleton } from '../../kit'
import { meetingQuery } from '../../meetings-common/queries'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { LoadFailure, OfflineNotice } from '../../meetings-common/states'
import { UPCOMING_PATH } from '../../routes/links'
import { useCurrentUserId, useMeetingsCan } from '../../session'
import { Note } from '../parts/pieces'
import { RemindersCard } from '../reminders/reminders-card'
import { ActionsSection } from './actions-section'
import { AgendaSection, DecisionsSection } from './agenda-section'
import { ManageSection } from './manage-section'
import { MeetingRecord } from './meeting-record'
import { MinutesSection } from './minutes-section'
import { scrollToPart } from './page-parts'
import { fullDateAndTime } from './when'

/** One meeting's page. The shell mounts it afresh for each meeting, so no state of one reaches another. */
export function MeetingScreen() {
  const t = useTranslate()
  const { meetingId = '' } = useParams()
  const query = useQuery(meetingQuery(meetingId))
  if (query.isLoading) {
    return (
      <ScreenFrame>
        <Skeleton className="max-w-72" />
        <Skeleton variant="rect" />
        <Skeleton variant="rect" />
      </ScreenFrame>
    )
  }
  const detail = query.data
  return (
    <ScreenFrame>
      <Link
        to={UPCOMING_PATH}
        className="flex items-center gap-1.5 self-start rounded-xs text-sm font-medium text-muted hover:text-text"
      >
        <ArrowLeft aria-hidden="true" className="size-4 rtl:-scale-x-100" />
        {t('meetings.page.back')}
      </Link>
      <OfflineNotice />
      <LoadFailure query={query} fallbackKey="meetings.detail.loadFailed" />
      {detail && isBusyOnly(detail.meeting) ? (
        <BusyMeeting startsAt={detail.meeting.startsAt} />
      ) : (
        <>
          <h1 className="sr-only">{t('meetings.columns.meeting')}</h1>
          {detail && <FullMeeting detail={detail} />}
        </>
      )}
    </ScreenFrame>
  )
}

function BusyMeeting({ startsAt }: { startsAt: string | null }) {
  const i18n = useI18n()
  const { t } = i18n
  return (
    <>
      <PageHead title={t('meetings.detail.busyTitle')} showClock={false} />
      <Notice title={t('meetings.detail.busyTitle')}>{t('meetings.detail.busyDescription')}</Notice>
      {startsAt && <p>{fullDateAndTime(startsAt, i18n)}</p>}
    </>
  )
}

function FullMeeting({ detail }: { detail: MeetingDetail }) {
  const t = useTranslate()
  const me = useCurrentUserId()
  const mayUpdate = useMeetingsCan('meetings', 'update')
  const [isCancelling, setCancelling] = useState(false)
  // What lies below the agenda is out of sight at first, and is rendered a frame after the rest.
  const showsAll = useDeferredValue(true, false)
  const { meeting } = detail
  const title = meeting.subject || t('meetings.detail.untitled')
  const isScheduled = meeting.status === 'scheduled'
  const isOrganiser = me !== null && meeting.organiserUserId === me
  const hasJoinLink = meeting.joinProvider === 'velto' || Boolean(meeting.joinUrl.trim())
  const manages = isScheduled && isOrganiser && mayUpdate

  function askToCancel() {
    setCancelling(true)
    setTimeout(() => scrollToPart('manage'))
  }

  // One section that fails ends no recording of the notes.
  return (
    <>
      <RecordBoundary>
        <MeetingRecord detail={detail} title={title} manages={manages} onCancel={askToCancel} />
      </RecordBoundary>
      <RecordBoundary>
        <AgendaSection detail={detail} />
      </RecordBoundary>
      {showsAll && (
        <>
          <SectionCard data-section="notes" title={t('meetings.page.notes')} note={t('meetings.page.notesNote')}>
            <MeetingNotesSection meetingId={meeting.id} meetingTitle={title} canWrite hasJoinLink={hasJoinLink} />
          </SectionCard>
          <RecordBoundary>
            <MinutesSection detail={detail} />
          </RecordBoundary>
          <RecordBoundary>
            <DecisionsSection agenda={detail.agenda} />
          </RecordBoundary>
          <RecordBoundary>
            <ActionsSection detail={detail} title={title} />
          </RecordBoundary>
          <RecordBoundary>
            <RemindersCard meetingId={meeting.id} />
          </RecordBoundary>
          {manages && (
            <RecordBoundary>
              <ManageSection meeting={meeting} isCancelling={isCancelling} onCancelling={setCancelling} />
            </RecordBoundary>
          )}
          {isScheduled && !isOrganiser && <Note>{t('meetings.detail.notOrganiser')}</Note>}
        </>
      )}
    </>
  )
}
