import { Suspense, useEffect, useState, type ComponentType, type ReactNode } from 'react'
import { NotesPage } from '../ai-notes/mounts'
import { useTranslate } from '../i18n'
import { FullPageSpinner, Paper } from '../kit'
import { ignoreFailure } from '../log'
import type { ScreenName } from '../routes/screens'

const ChatScreen = lazyScreen(() => import('../chat/chat-screen'), 'ChatScreen')

/** Everybody starts on the chat. */
export const loadStartScreen = ChatScreen.preload

/** Each screen is a chunk of its own. */
const SCREENS: Record<ScreenName, ComponentType & { preload?: () => Promise<unknown> }> = {
  chat: ChatScreen,
  notes: NotesPage,
  dashboard: lazyScreen(() => import('../meetings/dashboard/dashboard-screen'), 'DashboardScreen'),
  upcoming: lazyScreen(() => import('../meetings/lists/upcoming-screen'), 'UpcomingScreen'),
  meeting: lazyScreen(() => import('../meetings/meeting/meeting-screen'), 'MeetingScreen'),
  actionItems: lazyScreen(() => import('../meetings/actions/action-items-screen'), 'ActionItemsScreen'),
  calendar: lazyScreen(() => import('../meetings/calendar/calendar-screen'), 'CalendarScreen'),
  rooms: lazyScreen(() => import('../meetings/rooms/rooms-screen'), 'RoomsScreen'),
  schedule: lazyScreen(() => import('../meetings/schedule/schedule-screen'), 'ScheduleScreen'),
  outside: lazyScreen(() => import('../meetings/outside-companies/outside-companies-screen'), 'OutsideCompaniesScreen'),
}

const PRELOAD_AFTER_MS = 1_500
const OFTEN_OPENED = ['upcoming', 'meeting', 'calendar', 'actionItems', 'dashboard'] as const

/** Once the start screen stands, loads those that a click or the tray is likely to open, so that they open at once. */
export function usePreloadedScreens(): void {
  useEffect(() => {
    const timer = setTimeout(() => {
      for (const name of OFTEN_OPENED) SCREENS[name].preload?.().catch(ignoreFailure('loading a screen ahead'))
    }, PRELOAD_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
}

/** A screen in a file of its own, under the name that the file exports it by, and what stands there until it arrives. */
export function lazyScreen<Name extends string>(
  load: () => Promise<Record<Name, ComponentType>>,
  name: Name,
  meanwhile: ReactNode = <ScreenSpinner />,
) {
  let loaded: ComponentType | undefined
  const preload = async () => (loaded = (await load())[name])
  // Not `lazy`: React holds a Suspense fallback for 300 ms, though the chunk is read from disk in a few.
  function LazyScreen() {
    const [{ Shown, error }, setChunk] = useState<{ Shown?: ComponentType; error?: unknown }>({ Shown: loaded })
    useEffect(() => {
      if (Shown) return
      preload().then(
        screen => setChunk({ Shown: screen }),
        (failure: unknown) => setChunk({ error: failure }),
      )
    }, [Shown])
    if (error) throw error
    return Shown ? <Shown /> : meanwhile
  }
  return Object.assign(LazyScreen, { preload })
}

function ScreenSpinner() {
  return <FullPageSpinner label={useTranslate()('states.loading')} />
}

export function ScreenSuspense({ children }: { children: ReactNode }) {
  return <Suspense fallback={<ScreenSpinner />}>{children}</Suspense>
}

export function Screen({ name }: { name: ScreenName }) {
  const Shown = SCREENS[name]
  const screen = (
    <ScreenSuspense>
      <Shown />
    </ScreenSuspense>
  )
  // Chat renders its own Paper, because its list sits outside it.
  return name === 'chat' ? screen : <Paper>{screen}</Paper>
}
