import type { ReactNode } from 'react'
import { useMeetingsCan } from '../../session'
import { MeetingsChatProvider } from '../../messaging/store'
import { ChatDrawerProvider } from './chat-drawer-provider'

/** Gives every screen the chat, if the person may read it. */
export function MeetingsChatScope({ children }: { children: ReactNode }) {
  const mayRead = useMeetingsCan('chat', 'read')
  if (!mayRead) return children
  return (
    <MeetingsChatProvider>
      <ChatDrawerProvider>{children}</ChatDrawerProvider>
    </MeetingsChatProvider>
  )
}
