import type { ReactNode } from 'react'
import { CallProvider } from '../../calls'
import { MeetingsChatProvider } from '../../messaging/store'
import { useMeetingsCan } from '../../session'
import { ChatDrawerProvider } from './chat-drawer-provider'

/** Gives every screen the chat, if the person may read it, and the call, which shows chat and can start in the drawer. */
export function MeetingsChatScope({ children }: { children: ReactNode }) {
  const mayRead = useMeetingsCan('chat', 'read')
  if (!mayRead) return <CallProvider>{children}</CallProvider>
  return (
    <MeetingsChatProvider>
      <CallProvider>
        <ChatDrawerProvider>{children}</ChatDrawerProvider>
      </CallProvider>
    </MeetingsChatProvider>
  )
}
