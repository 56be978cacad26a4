import { queryOptions } from '@tanstack/react-query'
import { channelMembersApi, chatApi } from '../messaging/chat-api'

export const channelMembersKey = (channelId: string) => ['meetings', 'chat', 'members', channelId]

export const channelMembersQuery = (channelId: string) =>
  queryOptions({ queryKey: channelMembersKey(channelId), queryFn: () => channelMembersApi().list(channelId) })

export const sharedFilesQuery = (channelId: string) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'attachments', channelId],
    queryFn: () => chatApi().attachments(channelId),
  })

export const messageSearchQuery = (text: string) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'search', text],
    queryFn: () => chatApi().search(text),
  })
