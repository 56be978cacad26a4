import { type ComponentProps, lazy, Suspense } from 'react'
import { RecordBoundary } from '../errors'
import { useTranslate } from '../i18n'
import { Notice, PageHead, Skeleton } from '../kit'
import { ScreenFrame } from '../meetings-common/screen-frame'
import type { LatestNotes } from './components/latest-notes'
import type { LiveNotes } from './components/live-notes'
import type { NotesFromCalls } from './components/notes-from-calls'
import { lazyNamedExport } from './lazy-export'
import type { NotesScreen } from './screens/notes'

const LazyNotesScreen = lazyNamedExport(
  import.meta.glob<{ NotesScreen: typeof NotesScreen }>('./screens/notes.tsx'),
  'NotesScreen',
)
const LazyLiveNotes = lazyNamedExport(
  import.meta.glob<{ LiveNotes: typeof LiveNotes }>('./components/live-notes.tsx'),
  'LiveNotes',
)
const LazyNotesFromCalls = lazyNamedExport(
  import.meta.glob<{ NotesFromCalls: typeof NotesFromCalls }>('./components/notes-from-calls.tsx'),
  'NotesFromCalls',
)
const LazyLatestNotes = lazyNamedExport(
  import.meta.glob<{ LatestNotes: typeof LatestNotes }>('./components/latest-notes.tsx'),
  'LatestNotes',
)
const LazyCallNotesButton = lazy(async () => ({
  default: (await import('./components/call-notes-button')).CallNotesButton,
}))

const LOADING = <Skeleton variant="rect" />

export function NotesPage() {
  const t = useTranslate()
  return (
    <ScreenFrame>
      {LazyNotesScreen ? (
        <Suspense fallback={LOADING}>
          <LazyNotesScreen />
        </Suspense>
      ) : (
        <>
          <PageHead title={t('nav.meetings.notes')} showClock={false} />
          <Notice title={t('meetings.page.notesNotReady.title')}>{t('meetings.page.notesNotReady.description')}</Notice>
        </>
      )}
    </ScreenFrame>
  )
}

interface MeetingNotesSectionProps {
  meetingId: string
  meetingTitle: string
  canWrite: boolean
  hasJoinLink: boolean
}

export function MeetingNotesSection({ meetingId, meetingTitle, canWrite, hasJoinLink }: MeetingNotesSectionProps) {
  const t = useTranslate()
  if (!LazyLiveNotes && !LazyNotesFromCalls) {
    return <p className="text-sm text-muted">{t('meetings.page.notesNotReady.short')}</p>
  }
  return (
    <Suspense fallback={LOADING}>
      <div className="flex flex-col gap-4">
        {LazyLiveNotes && canWrite && (
          <LazyLiveNotes
            link={{ kind: 'meeting', id: meetingId, label: meetingTitle }}
            defaultKind={hasJoinLink ? 'video_call' : 'meeting'}
            defaultSubject={meetingTitle}
          />
        )}
        <RecordBoundary>
          {LazyNotesFromCalls && <LazyNotesFromCalls link={{ kind: 'meeting', id: meetingId }} />}
        </RecordBoundary>
      </div>
    </Suspense>
  )
}

export const hasLatestNotes = (): boolean => LazyLatestNotes !== undefined

export function LatestNotesSlot({ limit = 5 }: { limit?: number }) {
  return (
    <Suspense fallback={LOADING}>
      <RecordBoundary>{LazyLatestNotes && <LazyLatestNotes limit={limit} />}</RecordBoundary>
    </Suspense>
  )
}

export function CallNotesSlot(props: ComponentProps<typeof LazyCallNotesButton>) {
  return (
    <Suspense>
      <LazyCallNotesButton {...props} />
    </Suspense>
  )
}
