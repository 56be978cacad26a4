import type { ChatChannel } from '@velto/api-client'
import { useCallback, useEffect, useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { desktopAppMode } from '../desktop/app-mode'
import { useTranslate } from '../i18n'
import { Button, ifStillWaiting, PageHead } from '../kit'
import { LiveMeetingBanner } from '../meetings-common/live-banner'
import { useChat, useRetainStream } from '../messaging/store'
import { useMeetingsCan } from '../session'
import type { ChatFilter } from './list'
import { NewChatDialog, NewGroupDialog } from './new-chat-dialogs'
import { ExternalConversationView } from './outside/conversation-view'
import { ExternalChatSection } from './outside/section'
import { useOutsideSelection } from './outside/use-selection'
import { PresenceMenu } from './people/presence-menu'
import { ChatWorkspace, type Opened } from './workspace/chat-workspace'

const filterOf = (query: URLSearchParams): ChatFilter => (query.get('filter') === 'channels' ? 'channels' : 'all')

const namesTeamChat = (query: URLSearchParams): boolean => Boolean(query.get('channel') || query.get('with'))

const outsideIdOf = (query: URLSearchParams): string | null => (!namesTeamChat(query) && query.get('outside')) || null

/** The state of an address that only lost its `with`: nothing new is asked for. */
const ANSWERED = 'answered'

/** The chat route. Other screens, pop-ups and calls name what to open in its query string. */
export function ChatScreen() {
  useRetainStream()
  const t = useTranslate()
  const canStart = useMeetingsCan('chat', 'create')
  const { key: visit, state } = useLocation()
  const [query] = useSearchParams()
  const [seenVisit, setSeenVisit] = useState(visit)
  const [opened, setOpened] = useState<Opened>({ channelId: query.get('channel') })
  const [filter, setFilter] = useState(() => filterOf(query))
  const { selected: outside, select: selectOutside, want } = useOutsideSelection(outsideIdOf(query))
  const [dialog, setDialog] = useState<'chat' | 'group' | null>(null)

  // Every navigation applies the query again, even an unchanged one: the user may have opened something else since.
  if (visit !== seenVisit) setSeenVisit(visit)
  if (visit !== seenVisit && state !== ANSWERED) {
    setFilter(filterOf(query))
    const channelId = query.get('channel')
    if (channelId) setOpened({ channelId })
    const outsideId = outsideIdOf(query)
    if (outsideId) want(outsideId)
    if (namesTeamChat(query)) selectOutside(null)
  }

  const openInternal = useCallback(
    (next: Opened) => {
      setOpened(next)
      selectOutside(null)
    },
    [selectOutside],
  )
  const open = useCallback(({ id }: ChatChannel) => openInternal({ channelId: id, toWrite: true }), [openInternal])
  useOpenWith(open)

  const inApp = desktopAppMode() !== null
  const closeDialog = () => setDialog(null)
  return (
    <div data-density="compact" className="flex min-h-130 min-w-0 flex-1 flex-col gap-4">
      {!inApp && (
        <PageHead
          title={t('nav.meetings.chat')}
          description={t('meetings.chat.pageTagline')}
          showClock={false}
          actions={
            <>
              <PresenceMenu />
              {canStart && (
                <>
                  <Button variant="secondary" onClick={() => setDialog('group')}>
                    {t('meetings.chat.newChannel.action')}
                  </Button>
                  <Button onClick={() => setDialog('chat')}>{t('meetings.chat.pageNewChat')}</Button>
                </>
              )}
            </>
          }
        />
      )}
      {!inApp && <LiveMeetingBanner />}
      <ChatWorkspace
        variant={inApp ? 'app' : 'screen'}
        conversationBanner={inApp && <LiveMeetingBanner tone="filled" />}
        opened={opened}
        onOpen={openInternal}
        listHeader={search => (
          <ExternalChatSection
            variant="list"
            selectedId={outside?.id ?? null}
            onSelect={selectOutside}
            query={search}
          />
        )}
        detailOverride={
          outside && <ExternalConversationView conversation={outside} onBack={() => selectOutside(null)} />
        }
        filter={filter}
        onFilter={setFilter}
        onNewChat={inApp && canStart ? () => setDialog('chat') : undefined}
      />
      <NewChatDialog open={dialog === 'chat'} onClose={closeDialog} onOpened={open} />
      <NewGroupDialog open={dialog === 'group'} onClose={closeDialog} onOpened={open} />
    </div>
  )
}

/** Opens the direct chat with the colleague named by `?with=`, then removes that parameter. */
function useOpenWith(open: (channel: ChatChannel) => void): void {
  const { openDirect } = useChat()
  const [query, setQuery] = useSearchParams()
  const userId = query.get('with')
  useEffect(() => {
    if (!userId) return
    let current = true
    const openIfAwaited = ifStillWaiting(open)
    const settle = (channel?: ChatChannel) => {
      if (!current) return
      if (channel) openIfAwaited(channel)
      setQuery(
        held => {
          const rest = new URLSearchParams(held)
          rest.delete('with')
          return rest
        },
        { replace: true, state: ANSWERED },
      )
    }
    openDirect(userId).then(settle, () => settle())
    return () => {
      current = false
    }
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- the setter changes with the address
  }, [userId, openDirect, open])
}
