import { useQuery } from '@tanstack/react-query'
import type { NoteKind, NoteListRequest } from '@velto/api-client'
import { NotebookPen } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { RecordBoundary, RenderErrorBoundary } from '../../errors'
import { useI18n } from '../../i18n'
import { EmptyState, NARROW_SCREEN_QUERY, PageHead, Pagination, PillTabs, SearchInput } from '../../kit'
import { Select, Skeleton, useMediaQuery } from '../../kit'
import { RetryButton } from '../../meetings-common/states'
import { LiveNotes } from '../components/live-notes'
import { FailureNotice } from '../failure-notice'
import { LabelOptions } from '../label-options'
import { NoteDialog } from '../note/note-dialog'
import { noteListQuery } from '../queries'
import { NOTE_KIND_LABELS, NOTE_KINDS } from '../vocabulary'
import { NoteRow } from './note-row'

type Scope = NonNullable<NoteListRequest['scope']>

interface Filter {
  search: string
  kind: NoteKind | ''
  scope: Scope
  page: number
}

const PAGE_SIZE = 25

const SCOPE_LABELS: Record<Scope, string> = {
  all: 'meetings.notes.scope.all',
  mine: 'meetings.notes.scope.mine',
  shared: 'meetings.notes.scope.shared',
}

function requestOf({ search, kind, scope, page }: Filter): NoteListRequest {
  return { page, pageSize: PAGE_SIZE, scope, ...(search.trim() && { search: search.trim() }), ...(kind && { kind }) }
}

export function NotesScreen() {
  return (
    <>
      <HeadWithTakers />
      {/* A recording above goes on when the list fails. */}
      <RenderErrorBoundary variant="screen">
        <NoteList />
      </RenderErrorBoundary>
    </>
  )
}

function NoteList() {
  const { t, isRtl } = useI18n()
  const [filter, setFilter] = useState<Filter>({ search: '', kind: '', scope: 'all', page: 1 })
  const change = (part: Partial<Filter>) => setFilter({ ...filter, page: 1, ...part })
  const query = useQuery(noteListQuery('meetings', requestOf(filter)))
  const { data } = query
  const opened = useOpenedNote()
  const pageCount = data && Math.max(1, data.totalPages ?? 1)
  // The last note of the last page was deleted.
  if (pageCount && filter.page > pageCount) change({ page: pageCount })

  return (
    <>
      <div className="flex flex-wrap items-center gap-2">
        <SearchInput
          className="min-w-48 flex-1"
          value={filter.search}
          placeholder={t('meetings.notes.searchPlaceholder')}
          aria-label={t('meetings.notes.searchPlaceholder')}
          clearLabel={t('meetings.notes.clearSearch')}
          onChange={event => change({ search: event.target.value })}
          onClear={() => change({ search: '' })}
        />
        <Select
          className="w-44"
          aria-label={t('meetings.notes.kindLabel')}
          value={filter.kind}
          onChange={event => change({ kind: event.target.value as Filter['kind'] })}
        >
          <option value="">{t('meetings.notes.kindAll')}</option>
          <LabelOptions values={NOTE_KINDS} labels={NOTE_KIND_LABELS} />
        </Select>
        <PillTabs
          items={Object.entries(SCOPE_LABELS).map(([key, label]) => ({ key, label: t(label) }))}
          selectedKey={filter.scope}
          onSelect={scope => change({ scope: scope as Scope })}
          tabListLabel={t('meetings.notes.scope.label')}
          isRtl={isRtl}
        />
      </div>
      {query.isPending && <Skeleton variant="rect" />}
      <FailureNotice error={query.error}>
        <RetryButton query={query} />
      </FailureNotice>
      {data?.items.length === 0 && (
        <EmptyState
          icon={<NotebookPen />}
          title={t('meetings.notes.empty')}
          description={t('meetings.notes.emptyHint')}
        />
      )}
      <ul aria-label={t('nav.meetings.notes')} className="empty:hidden">
        {data?.items.map(entry => (
          <RecordBoundary key={entry.id} as="li">
            <NoteRow entry={entry} onOpen={() => opened.show(entry.id)} />
          </RecordBoundary>
        ))}
      </ul>
      <Pagination
        key={`${filter.scope} ${filter.kind} ${filter.search}`}
        className="self-center"
        page={filter.page}
        pageCount={pageCount}
        onPageChange={page => change({ page })}
        navLabel={t('meetings.notes.pagination')}
        previousLabel={t('meetings.notes.previous')}
        nextLabel={t('meetings.notes.next')}
      />
      {opened.id && <NoteDialog id={opened.id} open={opened.isOpen} onClose={() => opened.show(null)} />}
    </>
  )
}

/** The takers keep their place in the tree at every width, or resizing the window would end a recording. */
function HeadWithTakers() {
  const { t } = useI18n()
  const isNarrow = useMediaQuery(NARROW_SCREEN_QUERY)
  const [actionSlot, setActionSlot] = useState<HTMLElement | null>(null)
  return (
    <>
      <PageHead
        title={t('nav.meetings.notes')}
        description={t('meetings.notes.screenDescription')}
        showClock={false}
        actions={!isNarrow && <div ref={setActionSlot} />}
      />
      <LiveNotes variant="listen" {...(!isNarrow && { buttonSlot: null })} />
      <LiveNotes {...(!isNarrow && { buttonSlot: actionSlot })} />
    </>
  )
}

/** The address names the opened note. Its id outlasts the closing, for as long as the drawer slides out. */
function useOpenedNote() {
  const [query, setQuery] = useSearchParams()
  const named = query.get('note')
  const [id, setId] = useState(named)
  if (named && named !== id) setId(named)

  function show(noteId: string | null) {
    const next = new URLSearchParams(query)
    if (noteId) next.set('note', noteId)
    else next.delete('note')
    setQuery(next, { replace: true })
  }
  return { id, isOpen: Boolean(named), show }
}
