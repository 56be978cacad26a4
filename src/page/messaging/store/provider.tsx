import { type ReactNode, useEffect, useState } from 'react'
import { useCurrentUserId, useMeetingsCan } from '../../session'
import { chatApi } from '../chat-api'
import { MeetingsChatContext } from './context'
import { TeamChat } from './team-chat'

/** Provides the chat store to every screen below it. Loaded data is dropped on unmount. */
export function MeetingsChatProvider({ children }: { children: ReactNode }) {
  const mayRead = useMeetingsCan('chat', 'read')
  const myId = useCurrentUserId()
  const [chat] = useState(() => new TeamChat(chatApi(), myId))
  useEffect(() => chat.open(mayRead), [chat, mayRead])
  return <MeetingsChatContext value={chat}>{children}</MeetingsChatContext>
}
