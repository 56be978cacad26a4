import { queryOptions } from '@tanstack/react-query'
import { type ChannelMember, channelMembersEndpoints } from '@velto/api-client'
import { getArea } from '../api'
import { flag, id, itemsOf, reading, record, text } from '../api/readers'
import { chatApi } from '../messaging/chat-api'

const readMembers = itemsOf(
  record<ChannelMember>({ userId: id, name: text, role: text, seesFullHistory: flag, addedByName: text }),
)

export function channelMembersApi() {
  const { list, ...writes } = getArea(channelMembersEndpoints).channelMembers
  return { ...writes, list: reading(list, readMembers) }
}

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
