import type { ChatChannel } from '@velto/api-client'
import { Search, SquarePen } from 'lucide-react'
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { APP_ACCENT_CLASSES, EmptyState, IconButton, joinClasses, SearchInput, Skeleton } from '../../kit'
import { useChat } from '../../messaging/store'
import { useMeetingsCan } from '../../session'
import { ChannelList, type ChatFilter } from '../list'
import { KeepRows } from '../list/keep-rows'
import { CountRows, useRowCount } from '../list/row-count'
import { MessageSearch } from '../people/message-search'
import { NewConversationForm } from '../people/new-conversation-form'
import { PresencePicker } from '../people/presence-picker'

export type WorkspaceVariant = 'drawer' | 'app' | 'screen'

interface ListColumnProps {
  variant: WorkspaceVariant
  selectedId: string | null
  /** What stands beside the list: a new object for every opening. */
  opened: object
  onSelect: (channel: ChatChannel) => void
  filter: ChatFilter
  onFilter: (filter: ChatFilter) => void
  listHeader?: ((search: string) => ReactNode) | undefined
  onNewChat?: (() => void) | undefined
  className: string
}

const TITLE = { app: 'nav.meetings.chat', screen: 'meetings.chat.pageConversations' }

/** The conversation list, with its controls for searching and for starting a conversation. */
export function ListColumn({
  variant,
  selectedId,
  opened,
  onSelect,
  filter,
  onFilter,
  listHeader,
  onNewChat,
  className,
}: ListColumnProps) {
  const t = useTranslate()
  const { channels, listed } = useChat()
  const canStart = useMeetingsCan('chat', 'create')
  const [query, setQuery] = useState('')
  const scroller = useRef<HTMLDivElement>(null)
  const inDrawer = variant === 'drawer'
  const outside = (filter === 'all' || filter === 'outside') && listHeader?.(query)

  // Another list is shown from its start; `KeepRows` alone would follow a row that both lists hold.
  useLayoutEffect(() => {
    if (scroller.current) scroller.current.scrollTop = 0
  }, [query, filter])

  // What a pop-up, a search or another screen opened may stand further down.
  const inSight = useRef<object>(null)
  const isSearching = query.trim() !== ''
  useLayoutEffect(() => {
    if (isSearching || inSight.current === opened) return
    const row = scroller.current?.querySelector('[aria-current]')
    if (!row) return
    inSight.current = opened
    row.scrollIntoView({ block: 'nearest' })
  }, [opened, isSearching, filter, channels])

  return (
    <div className={joinClasses('flex min-h-0 flex-col', className)}>
      {inDrawer ? (
        <div className="pb-3">
          <PresencePicker />
        </div>
      ) : (
        <header className="flex h-14 shrink-0 items-center justify-between ps-2.5 pe-1">
          <h1 className="text-xl tracking-(--tracking-tight)">{t(TITLE[variant])}</h1>
          {onNewChat && (
            <IconButton size="sm" label={t('meetings.chat.pageNewChat')} icon={<SquarePen />} onClick={onNewChat} />
          )}
        </header>
      )}
      <SearchInput
        aria-label={t('meetings.chat.list.search')}
        placeholder={t(variant === 'screen' ? 'meetings.chat.pageSearchChats' : 'meetings.chat.search.placeholder')}
        value={query}
        onChange={event => setQuery(event.target.value)}
        clearLabel={t('common.dateInput.clear')}
        onClear={() => setQuery('')}
        className="border-b-line-strong! focus-visible:border-b-accent!"
      />
      <Filters filter={filter} onFilter={onFilter} hasOutside={!!listHeader} />
      {/* The scrollbar sits in the gap beside the column, so that rows keep their full width. */}
      <div className="@container relative min-h-0 flex-1">
        <div ref={scroller} className="absolute inset-y-0 -start-1 -end-3 overflow-x-hidden overflow-y-auto ps-1">
          <div className="w-[100cqw] pb-3">
            <KeepRows scroller={scroller}>
              <CountRows>
                {inDrawer && outside}
                {inDrawer && canStart && filter !== 'outside' && <NewConversationForm onOpened={onSelect} />}
                {filter !== 'outside' &&
                  (!listed ? (
                    <LoadingRows />
                  ) : channels.length === 0 && !inDrawer ? (
                    <p className="px-2.5 py-3 text-muted">{t('meetings.chat.empty.title')}</p>
                  ) : (
                    <ChannelList
                      channels={channels}
                      selectedId={selectedId}
                      onSelect={onSelect}
                      query={query}
                      filter={filter}
                    />
                  ))}
                {!inDrawer && outside}
                {listed && channels.length > 0 && (filter !== 'outside' || isSearching) && <NothingFound />}
                {filter !== 'outside' && <MessageSearch query={query} channels={channels} onOpen={onSelect} />}
              </CountRows>
            </KeepRows>
          </div>
        </div>
      </div>
    </div>
  )
}

const FILTERS = [
  ['all', 'meetings.chat.list.all'],
  ['unread', 'meetings.chat.list.unread'],
  ['channels', 'meetings.chat.list.channels'],
  ['outside', 'meetings.chat.list.outside'],
] as const

interface FiltersProps extends Pick<ListColumnProps, 'filter' | 'onFilter'> {
  hasOutside: boolean
}

function Filters({ filter, onFilter, hasOutside }: FiltersProps) {
  const t = useTranslate()
  return (
    <div
      role="group"
      aria-label={t('meetings.chat.list.filter')}
      className="mt-2.5 mb-0.5 flex shrink-0 flex-wrap gap-0.5"
    >
      {FILTERS.filter(([key]) => key !== 'outside' || hasOutside).map(([key, label]) => (
        <button
          key={key}
          type="button"
          aria-pressed={key === filter}
          onClick={() => onFilter(key)}
          className={joinClasses(
            'h-7 rounded-full px-2.25 text-sm leading-none font-medium text-muted hover:text-text',
            'aria-pressed:bg-surface-chosen aria-pressed:text-text aria-pressed:shadow-chip',
            APP_ACCENT_CLASSES.focus,
          )}
        >
          {t(label)}
        </button>
      ))}
    </div>
  )
}

/** In the place of the lists, while none of them shows a row. */
function NothingFound() {
  const t = useTranslate()
  if (useRowCount() > 0) return null
  return (
    <EmptyState
      icon={<Search />}
      title={t('meetings.chat.list.noMatch.title')}
      description={t('meetings.chat.list.noMatch.description')}
    />
  )
}

function LoadingRows() {
  const t = useTranslate()
  return (
    <div role="status" aria-label={t('states.loading')} className="pt-8">
      {['max-w-2/5', 'max-w-3/5', 'max-w-1/3', 'max-w-1/2', 'max-w-1/4'].map(width => (
        <div key={width} className="flex h-12 items-center gap-2.5 px-2.5">
          <Skeleton variant="circle" className="size-7!" />
          <div className="flex flex-1 flex-col gap-1.5">
            <Skeleton className={`h-3! ${width}`} />
            <Skeleton className="h-2.5! max-w-4/5" />
          </div>
        </div>
      ))}
    </div>
  )
}
