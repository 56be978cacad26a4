import type { UpcomingMeeting } from '@velto/api-client'
import type { ComponentProps, ReactNode } from 'react'
import { Link } from 'react-router'
import { labelOf, useTranslate } from '../../i18n'
import { Button, Field, joinClasses, StatusBadge, Textarea } from '../../kit'
import {
  MEETING_STATUS_LABELS,
  meetingStatusTone,
  RESPONSE_LABELS,
  responseTone,
} from '../../meetings-common/vocabulary'
import { upcomingMeetingPath } from '../../routes/links'
import { useUserTimeZone } from '../../session'

/** Small pieces that the meeting page, the lists and the dashboard share. */

export const NO_VALUE = '—'

/** Around a table of five columns, which fit a small window only with narrower gaps. */
export const FIVE_COLUMNS = 'max-xl:[&_table]:[--card-padding:0.5rem]'

export const Note = ({ className, ...rest }: ComponentProps<'p'>) => (
  <p {...rest} className={joinClasses('text-xs text-muted', className)} />
)

export function useZoneNote(): string {
  return useTranslate()('meetings.inZone', { zone: useUserTimeZone() })
}

export const ZoneNote = () => <Note>{useZoneNote()}</Note>

/** Marks edits that exist only on this PC, and gives them up. */
export function UnsavedMark({ saving, onDiscard }: { saving: boolean; onDiscard: () => void }) {
  const t = useTranslate()
  return (
    <>
      <StatusBadge status="warning" label={t('meetings.page.unsaved')} />
      <Button variant="ghost" size="sm" disabled={saving} onClick={onDiscard}>
        {t('meetings.page.discardEdits')}
      </Button>
    </>
  )
}

/** A field of a form that the person may only read, as most people do: as tall as its text, and not greyed. */
export const ReadField = ({ label, value, className }: { label: string; value: string; className?: string }) => (
  <Field label={label} className={className}>
    <Textarea
      readOnly
      rows={1}
      value={value}
      placeholder={NO_VALUE}
      className="field-sizing-content resize-none! border-none! rtl:text-right bg-transparent! px-0! py-0!"
    />
  </Field>
)

/** Rows inside a card, parted by lines. */
export const Rows = ({ children }: { children: ReactNode }) => (
  <ul className="divide-y *:flex *:min-h-10 *:items-center *:gap-x-2.5 *:gap-y-1 *:py-1.5">{children}</ul>
)

/** What a person wrote, with its line breaks and in its own direction. */
export const Written = ({ label, children, className }: { label?: string; children: string; className?: string }) => (
  <p className={joinClasses('max-w-184 whitespace-pre-line wrap-anywhere', className)}>
    {label && `${label} `}
    <bdi>{children}</bdi>
  </p>
)

interface MeetingLinkProps {
  id: string
  subject: string
  className?: string
}

export function MeetingLink({ id, subject, className }: MeetingLinkProps) {
  const t = useTranslate()
  return (
    <Link
      to={upcomingMeetingPath(id)}
      dir="auto"
      className={joinClasses('rounded-xs font-medium wrap-anywhere hover:text-accent', className)}
    >
      {subject || t('meetings.detail.untitled')}
    </Link>
  )
}

export function BusyTitle() {
  return <i className="text-muted">{useTranslate()('meetings.detail.busyTitle')}</i>
}

export function MeetingStatusBadge({ status }: { status: string }) {
  const label = labelOf(MEETING_STATUS_LABELS, status, useTranslate())
  return label && <StatusBadge status={meetingStatusTone(status) ?? 'neutral'} label={label} />
}

export function ResponseBadge({ response }: { response: string }) {
  const label = labelOf(RESPONSE_LABELS, response, useTranslate())
  return label && <StatusBadge status={responseTone(response) ?? 'neutral'} label={label} />
}

/** In a list, "scheduled" goes without saying. */
export const EntryBadges = ({ entry: { status, myResponse } }: { entry: UpcomingMeeting }) => (
  <span className="flex flex-wrap gap-1.5">
    {status !== 'scheduled' && <MeetingStatusBadge status={status} />}
    {myResponse && <ResponseBadge response={myResponse} />}
  </span>
)
