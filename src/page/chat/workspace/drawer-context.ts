import { createContext, useContext } from 'react'

interface ChatDrawerControls {
  /** Without a conversation the drawer opens on its list. */
  openChat: (channelId?: string) => void
  canChat: boolean
}

export const ChatDrawerContext = createContext<ChatDrawerControls>({ openChat: () => {}, canChat: false })

/** Lets any meetings screen open the chat over itself. */
export const useChatDrawer = (): ChatDrawerControls => useContext(ChatDrawerContext)
