import type { MeetingNote, NoteListEntry } from '@velto/api-client'
import { UsersRound } from 'lucide-react'
import type { ComponentProps } from 'react'
import { labelOf, type I18nContext, useI18n, useTranslate } from '../../i18n'
import { Badge, joinClasses, StatusBadge } from '../../kit'
import { factLine, NOTE_KIND_LABELS, NOTE_STATUS_LABELS, noteStatusTone } from '../vocabulary'

/** What the parts of a note's view are given. */
export interface NoteProps {
  note: MeetingNote
  onChanged: (note: MeetingNote) => void
}

export const CARD = 'flex flex-col gap-1.5 rounded-lg border border-line px-3.5 py-3'
export const TEXT_LINK = 'rounded-xs text-accent hover:underline'
export const TITLE_LINK = 'rounded-xs font-medium hover:text-accent'

export function NoteSection({ title, children, ...rest }: ComponentProps<'section'> & { title: string }) {
  return (
    <section {...rest} className="min-w-0">
      <h3 className="mb-1.5 text-sm text-muted">{title}</h3>
      {children}
    </section>
  )
}

/** What was said runs in its own direction, whatever the language of the page. */
export function Prose({ lead = false, children }: { lead?: boolean; children: string }) {
  return (
    <p dir="auto" className={joinClasses('w-fit wrap-anywhere whitespace-pre-line', lead && 'text-lg')}>
      {children}
    </p>
  )
}

export function Bullets({ items }: { items: string[] }) {
  return (
    <ul dir="auto" className="w-fit list-disc space-y-1 ps-4 marker:text-line-control">
      {items.map((item, at) => (
        // oxlint-disable-next-line react/no-array-index-key -- the same words may be said twice
        <li key={at} className="wrap-anywhere">
          {item}
        </li>
      ))}
    </ul>
  )
}

export function KindBadges({ note: { kind, status } }: { note: Pick<MeetingNote, 'kind' | 'status'> }) {
  const t = useTranslate()
  return (
    <>
      <Badge>{labelOf(NOTE_KIND_LABELS, kind, t)}</Badge>
      {status !== 'ready' && (
        <StatusBadge status={noteStatusTone(status) ?? 'neutral'} label={labelOf(NOTE_STATUS_LABELS, status, t)} />
      )}
    </>
  )
}

/** When a note began, and who took it if that was somebody else. */
export const takenLine = ({ startedAt, isMine, takenBy }: MeetingNote | NoteListEntry, { t, format }: I18nContext) =>
  factLine(
    startedAt && format.dateTime(startedAt),
    !isMine && takenBy.name && t('meetings.notes.takenBy', { name: takenBy.name }),
  )

export function PeoplePresent({ names }: { names: string[] }) {
  const { format, isRtl } = useI18n()
  if (names.length === 0) return null
  return (
    <span className="flex items-start gap-2 text-xs text-muted">
      <UsersRound aria-hidden="true" className="mt-px size-3.5 shrink-0" />
      {format.list(isRtl ? names.map(name => `\u2068${name}\u2069`) : names)}
    </span>
  )
}

export function OwnerAndDue({ owner, due }: { owner: string | null | undefined; due: string | null | undefined }) {
  const { t, format } = useI18n()
  return (
    <p className="text-xs wrap-anywhere text-muted tabular-nums">
      {factLine(
        owner ? t('meetings.notes.actionOwner', { name: owner }) : t('meetings.notes.actionNoOwner'),
        due && t('meetings.notes.actionDue', { date: format.date(due) }),
      )}
    </p>
  )
}
