import { lazy, Suspense, useState, type ComponentType, type ReactNode } from 'react'
import { Navigate } from 'react-router'
import { NotesPage } from '../ai-notes/mounts'
import { useTranslate } from '../i18n'
import { FullPageSpinner, Paper } from '../kit'
import { START_ROUTE } from '../routes/paths'
import { hasScreen, type BuiltScreen, type ScreenName } from '../routes/screens'

const ChatScreen = lazyScreen(() => import('../chat/chat-screen'), 'ChatScreen')

/** Everybody starts on the chat. */
export const loadStartScreen = ChatScreen.preload

/** Each screen loads when it is first opened. */
const SCREENS: Record<BuiltScreen, ComponentType> = {
  chat: ChatScreen,
  notes: NotesPage,
  dashboard: lazyScreen(() => import('../meetings/dashboard/dashboard-screen'), 'DashboardScreen'),
  upcoming: lazyScreen(() => import('../meetings/lists/upcoming-screen'), 'UpcomingScreen'),
  meeting: lazyScreen(() => import('../meetings/meeting/meeting-screen'), 'MeetingScreen'),
  actionItems: lazyScreen(() => import('../meetings/actions/action-items-screen'), 'ActionItemsScreen'),
  calendar: lazyScreen(() => import('../meetings/calendar/calendar-screen'), 'CalendarScreen'),
  rooms: lazyScreen(() => import('../meetings/rooms/rooms-screen'), 'RoomsScreen'),
  schedule: lazyScreen(() => import('../meetings/schedule/schedule-screen'), 'ScheduleScreen'),
}

/** A screen in a file of its own, under the name that the file exports it by. */
export function lazyScreen<Name extends string>(load: () => Promise<Record<Name, ComponentType>>, name: Name) {
  let loaded: ComponentType | undefined
  const preload = async () => {
    loaded = (await load())[name]
    return { default: loaded }
  }
  const Later = lazy(preload)
  function LazyScreen() {
    // A loaded screen skips `lazy`: React holds a Suspense fallback for a while even when the chunk is there.
    const [Shown] = useState(() => loaded ?? Later)
    return <Shown />
  }
  return Object.assign(LazyScreen, { preload })
}

export function ScreenSuspense({ children }: { children: ReactNode }) {
  const t = useTranslate()
  return <Suspense fallback={<FullPageSpinner label={t('states.loading')} />}>{children}</Suspense>
}

export function Screen({ name }: { name: ScreenName }) {
  if (!hasScreen(name)) return <Navigate to={START_ROUTE} replace />
  const Shown = SCREENS[name]
  const screen = (
    <ScreenSuspense>
      <Shown />
    </ScreenSuspense>
  )
  // Chat renders its own Paper, because its list sits outside it.
  return name === 'chat' ? screen : <Paper>{screen}</Paper>
}
