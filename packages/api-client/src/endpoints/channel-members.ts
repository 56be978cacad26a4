/*
 * Lists, adds and removes the members of a chat channel, with the channel's id in every path.
 */
import type { ChannelMember } from '../records/chat'
import type { ItemList } from '../records/list'
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function channelMembersEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  return {
    channelMembers: {
      list: (channelId: Id) => get<ItemList<ChannelMember>>(path`/meetings/chat/channels/${channelId}/members`),
      // The user goes in the body when added but in the path when removed, as remove sends no
      // body.
      add: (channelId: Id, userId: Id) => post(path`/meetings/chat/channels/${channelId}/members`, { userId }),
      remove: (channelId: Id, userId: Id) => del(path`/meetings/chat/channels/${channelId}/members/${userId}`),
    },
  }
}
