import { queryOptions } from '@tanstack/react-query'
import { channelMembersEndpoints } from '@velto/api-client'
import { getClient } from '../api'
import { chatApi } from '../messaging/chat-api'

export const channelMembersClient = () => channelMembersEndpoints(getClient().transport).channelMembers

export const channelMembersKey = (channelId: string) => ['meetings', 'chat', 'members', channelId]

export const channelMembersQuery = (channelId: string) =>
  queryOptions({ queryKey: channelMembersKey(channelId), queryFn: () => channelMembersClient().list(channelId) })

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
