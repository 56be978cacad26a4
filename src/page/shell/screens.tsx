import { Construction } from 'lucide-react'
import { lazy, Suspense, useState, type ComponentType, type ReactNode } from 'react'
import { Navigate } from 'react-router'
import { useTranslate } from '../i18n'
import { EmptyState } from '../kit'
import { FullPageSpinner } from '../kit/layout/full-page-spinner'
import { Paper } from '../kit/layout/paper'
import { START_ROUTE } from '../routes/paths'

export type ScreenName =
  | 'dashboard'
  | 'chat'
  | 'upcoming'
  | 'calendar'
  | 'notes'
  | 'rooms'
  | 'meeting'
  | 'schedule'
  | 'actionItems'
  | 'outside'

const ChatScreen = lazyScreen(() => import('../chat/chat-screen'), 'ChatScreen')

/** Everybody starts on the chat. */
export const loadStartScreen = ChatScreen.preload

/**
 * The screens that are there, each loaded when it is first opened. The rail offers no other, and the address of
 * another leads to the start.
 */
const SCREENS: Partial<Record<ScreenName, ComponentType>> = { chat: ChatScreen }

export const hasScreen = (name: ScreenName): boolean => name in SCREENS

/** A screen in a file of its own, under the name that the file exports it by. */
export function lazyScreen<Name extends string>(load: () => Promise<Record<Name, ComponentType>>, name: Name) {
  let loaded: ComponentType | undefined
  const preload = async () => {
    loaded = (await load())[name]
    return { default: loaded }
  }
  const Later = lazy(preload)
  function LazyScreen() {
    // Once there it is drawn directly: React keeps a spinner for a while, even one that nobody needed.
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
  const Shown = SCREENS[name]
  if (!Shown) {
    // The notification area offers meetings already, and who chose one must not land somewhere else.
    return name === 'meeting' ? <ScreenToCome /> : <Navigate to={START_ROUTE} replace />
  }
  const screen = (
    <ScreenSuspense>
      <Shown />
    </ScreenSuspense>
  )
  // The chat's list lies on the ground beside its paper, so it lays out both.
  return name === 'chat' ? screen : <Paper>{screen}</Paper>
}

function ScreenToCome() {
  const t = useTranslate()
  return (
    <Paper>
      <EmptyState
        className="m-auto"
        icon={<Construction />}
        title={t('states.toComeTitle')}
        description={t('states.toComeDescription')}
      />
    </Paper>
  )
}
