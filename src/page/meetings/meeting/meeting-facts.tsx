import { useQuery } from '@tanstack/react-query'
import type { Meeting, MeetingAttendee, MeetingDetail } from '@velto/api-client'
import { UserRound } from 'lucide-react'
import { usePeopleDirectory } from '../../company'
import { useNow } from '../../desktop/clock'
import { labelOf, useTranslate } from '../../i18n'
import { JoinButton } from '../../meetings-common/join-button'
import { allRoomsQuery } from '../../meetings-common/queries'
import { ROLE_LABELS } from '../../meetings-common/vocabulary'
import { useUserTimeZone } from '../../session'
import { NO_VALUE, ResponseBadge, Written, ZoneNote } from '../parts/pieces'
import { AboutRail, Fact, FactBox, FactGrid, RecordBody } from '../record/layout'

const ROOMS_FRESH_MS = 300_000

export function MeetingFacts({ detail: { meeting, attendees } }: { detail: MeetingDetail }) {
  const t = useTranslate()
  const isOver = Date.parse(meeting.endsAt ?? '') < useNow() || meeting.status !== 'scheduled'
  return (
    <RecordBody rail={<About meeting={meeting} />}>
      <FactGrid>
        <FactBox
          title={t('meetings.detail.attendees')}
          hint={t('meetings.detail.attendeesNote', { count: attendees.length })}
        >
          <Attendees attendees={attendees} />
        </FactBox>
        <FactBox title={t('meetings.page.where')}>
          <JoinButton
            provider={meeting.joinProvider}
            url={meeting.joinUrl}
            meetingId={meeting.id}
            everyoneWaits={meeting.everyoneWaits}
            compact={false}
            isMain={!isOver}
          />
          {meeting.description && <Written>{meeting.description}</Written>}
          <ZoneNote />
        </FactBox>
      </FactGrid>
    </RecordBody>
  )
}

function Attendees({ attendees }: { attendees: MeetingAttendee[] }) {
  const t = useTranslate()
  const directory = usePeopleDirectory()
  if (attendees.length === 0) return <p className="text-muted">{t('meetings.detail.noAttendees')}</p>
  return (
    <ul className="grid grid-cols-[auto_minmax(0,1fr)_auto_auto] gap-x-2.5 divide-y">
      {attendees.map(({ userId, name, role, response }) => (
        <li
          key={userId}
          className="col-span-full grid min-h-10 grid-cols-subgrid items-center justify-items-start py-1.5"
        >
          <UserRound aria-hidden="true" className="size-4 text-muted" />
          <bdi className="wrap-anywhere">{name || (directory.name(userId) ?? NO_VALUE)}</bdi>
          <span className="text-xs text-muted">{labelOf(ROLE_LABELS, role, t)}</span>
          <ResponseBadge response={response} />
        </li>
      ))}
    </ul>
  )
}

function About({ meeting: { roomId, organiserUserId, timeZone } }: { meeting: Meeting }) {
  const t = useTranslate()
  const zone = useUserTimeZone()
  const directory = usePeopleDirectory()
  const { data: rooms } = useQuery({ ...allRoomsQuery(), staleTime: ROOMS_FRESH_MS })
  const room = rooms?.items.find(({ id }) => id === roomId)
  return (
    <AboutRail label={t('meetings.page.aboutLabel')}>
      <Fact label={t('meetings.page.roomFact')}>
        {roomId ? (
          (room?.name ?? t('meetings.page.roomLoading'))
        ) : (
          <span className="text-muted">{t('meetings.page.noRoom')}</span>
        )}
      </Fact>
      <Fact label={t('meetings.page.organiserFact')}>
        {organiserUserId && (directory.name(organiserUserId) ?? NO_VALUE)}
      </Fact>
      <Fact
        label={t('meetings.page.zoneFact')}
        note={timeZone !== zone && t('meetings.detail.organisedInZone', { zone: timeZone })}
      >
        <span dir="ltr">{zone}</span>
      </Fact>
    </AboutRail>
  )
}
