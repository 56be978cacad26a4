import { queryOptions, useQuery } from '@tanstack/react-query'
import type { ExternalConversation } from '@velto/api-client'
import { queryClient } from '../../api/query-client'
import { useIsLooking } from '../../desktop/visibility'
import type { FetchBytes } from '../../files/bytes'
import { externalApi } from '../../messaging/chat-api'
import { useMeetingsCan } from '../../session'

export const EXTERNAL_CHAT_QUERY_KEY = ['meetings', 'externalChat']

const LIST_POLL_MS = 5000
const HISTORY_POLL_MS = 1000
const SWITCH_RETRY_MS = 15_000
const HISTORY_LIMIT = 50

/** Refetches every outside query in use. */
export const refreshExternalChat = (): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: EXTERNAL_CHAT_QUERY_KEY })

export const settingsQuery = () =>
  queryOptions({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'settings'],
    queryFn: () => externalApi().getSettings(),
    staleTime: 15_000,
  })

export const invitationsQuery = () =>
  queryOptions({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'invitations'],
    queryFn: async () => (await externalApi().invitations()).items,
  })

export const conversationsQuery = () =>
  queryOptions({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'conversations'],
    queryFn: async () => (await externalApi().conversations()).items,
  })

/** The query cache would go on polling in the notification area. */
const usePoll = (refetchInterval: number, enabled = true) => ({ refetchInterval, enabled: useIsLooking() && enabled })

/** The company's switch. Once it is known it isn't polled, but read again when the user comes back to the window. */
export function useExternalChatSettings() {
  const mayRead = useMeetingsCan('externalchat', 'read')
  const { data, isLoading } = useQuery({
    ...settingsQuery(),
    enabled: useIsLooking() && mayRead,
    refetchInterval: ({ state }) => state.data === undefined && SWITCH_RETRY_MS,
  })
  return { isOn: data?.enabled === true, isKnown: data !== undefined, isLoading }
}

export const useExternalInvitations = (enabled: boolean) =>
  useQuery({ ...invitationsQuery(), ...usePoll(LIST_POLL_MS, enabled) })

export const useExternalConversations = (enabled: boolean) =>
  useQuery({ ...conversationsQuery(), ...usePoll(LIST_POLL_MS, enabled) })

/** The list's copy of a conversation, which is newer than the one that was picked. */
export const useLiveExternalConversation = (conversation: ExternalConversation): ExternalConversation =>
  useExternalConversations(true).data?.find(({ id }) => id === conversation.id) ?? conversation

export const useExternalCallState = (conversationId: string, enabled: boolean) =>
  useQuery({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'call', conversationId],
    queryFn: async () => (await externalApi().callState(conversationId)).call ?? null,
    staleTime: 0,
    // An answer from an earlier visit would hide a new call, or offer one that is over.
    gcTime: 0,
    ...usePoll(LIST_POLL_MS, enabled),
  })

export const readHistory = async (conversationId: string) =>
  (await externalApi().history(conversationId, { limit: HISTORY_LIMIT })).items

export const historyQuery = (conversationId: string) =>
  queryOptions({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'history', conversationId],
    queryFn: () => readHistory(conversationId),
    staleTime: 0,
  })

export const useExternalHistory = (conversationId: string) =>
  useQuery({ ...historyQuery(conversationId), ...usePoll(HISTORY_POLL_MS) })

export const useExternalBlocks = (enabled: boolean) =>
  useQuery({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'blocks'],
    queryFn: async () => (await externalApi().blocks()).items,
    enabled,
  })

export const fetchExternalAttachment: FetchBytes = (id, signal) => externalApi().downloadAttachment(id, signal)
