import type {
  ChatChannel,
  ChatMessage,
  ChosenPresence,
  MentionSpan,
  NewChannel,
  PresenceRecord,
} from '@velto/api-client'
import { createContext, useCallback, useContext, useEffect, useSyncExternalStore } from 'react'
import type { MessageList } from './merge-messages'
import type { StallReason } from './reachability'

export interface SendOptions {
  parentMessageId?: string | undefined
  quoteMessageId?: string | undefined
  mentions?: MentionSpan[] | undefined
}

/** What screens draw of the chat besides the messages. */
export interface ChatOverview {
  /** The first answer, or failure, of the server is here. */
  ready: boolean
  /** The list of conversations is here; an empty one before that means nothing. */
  listed: boolean
  stalled: boolean
  stallReason: StallReason
  channels: readonly ChatChannel[]
  presence: ReadonlyMap<string, PresenceRecord>
  mentionedMessageIds: ReadonlySet<string>
  /** Muted conversations don't count. */
  totalUnread: number
  loadingHistory: boolean
}

/** Each keeps its identity for the provider's life. A failed request rejects with its own error; none shows it. */
export interface ChatActions {
  /** As held at this moment; a screen that draws them uses `useMessagesIn`, which follows their changes. */
  messagesIn(channelId: string): MessageList
  /** As held at this moment; to draw them: `useRepliesTo`. */
  repliesTo(parentId: string): MessageList
  hasMoreHistory(channelId: string): boolean
  /** The page before the oldest held message; the newest page when none is held. */
  loadHistory(channelId: string): Promise<void>
  loadThread(channelId: string, parentId: string): Promise<void>
  send(channelId: string, body: string, options?: SendOptions): Promise<void>
  edit(messageId: string, body: string): Promise<void>
  remove(messageId: string): Promise<void>
  react(messageId: string, emoji: string, on: boolean): Promise<void>
  sendFile(channelId: string, file: File): Promise<void>
  sendVoiceNote(channelId: string, recording: Blob, durationMs: number): Promise<void>
  markRead(channelId: string, seq: number): Promise<void>
  setPreferences(channelId: string, preferences: { pinned?: boolean; muted?: boolean }): Promise<void>
  join(channelId: string): Promise<void>
  openDirect(userId: string): Promise<ChatChannel>
  createChannel(channel: NewChannel): Promise<ChatChannel>
  openGroup(memberIds: string[]): Promise<ChatChannel>
  setPresence(presence: { status: ChosenPresence; message: string }): Promise<void>
  refreshChannels(): Promise<void>
  /** Keeps the stream running until the function it gives is called. */
  retainStream(): () => void
}

/** A new record whenever the overview changes, never because of a message. */
export interface ChatStore extends ChatOverview, ChatActions {}

export interface ChatSource {
  subscribe(listener: () => void): () => void
  current(): ChatStore
}

export const MeetingsChatContext = createContext<ChatSource | null>(null)

const NO_CHAT = { subscribe: () => () => {}, current: () => null }

function useSource(): ChatSource {
  const source = useContext(MeetingsChatContext)
  if (!source) throw new Error('useChat must be used inside <MeetingsChatProvider>.')
  return source
}

/** The conversations, people's presence and everything that can be done. Messages have hooks of their own. */
export function useChat(): ChatStore {
  const source = useSource()
  return useSyncExternalStore(source.subscribe, source.current)
}

/** The same, or null where no chat is. */
export function useOptionalChat(): ChatStore | null {
  const source = useContext(MeetingsChatContext) ?? NO_CHAT
  return useSyncExternalStore<ChatStore | null>(source.subscribe, source.current)
}

/** A conversation's messages, oldest first. Draws again only when one of them changed. */
export function useMessagesIn(channelId: string): readonly ChatMessage[] {
  const source = useSource()
  return useSyncExternalStore(
    source.subscribe,
    useCallback(() => source.current().messagesIn(channelId), [source, channelId]),
  )
}

/** A thread's replies, oldest first. */
export function useRepliesTo(parentId: string): readonly ChatMessage[] {
  const source = useSource()
  return useSyncExternalStore(
    source.subscribe,
    useCallback(() => source.current().repliesTo(parentId), [source, parentId]),
  )
}

/** Messages keep coming for as long as the calling screen is there. */
export function useRetainStream(): void {
  const { retainStream } = useSource().current()
  useEffect(() => retainStream(), [retainStream])
}
