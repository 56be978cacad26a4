import { channelMembersEndpoints } from '@velto/api-client'
import { getArea, getClient } from '../api'
import { itemsOf, reading } from '../api/readers'
import {
  readAttachment,
  readBatch,
  readChannel,
  readExternalBlock,
  readExternalCallState,
  readExternalConversation,
  readExternalMessage,
  readExternalRequest,
  readExternalRoom,
  readExternalSettings,
  readMember,
  readMessage,
  readOpenedChannel,
  readPresence,
  readRegisterEntry,
  readSeat,
  readSuggestions,
} from './record-readers'

export type ChatApi = ReturnType<typeof chatApi>

/** The chat's calls, each that answers with data beside its reader. */
export function chatApi() {
  const api = getClient().meetings.chat
  return {
    ...api,
    stream: reading(api.stream, readBatch),
    channels: reading(api.channels, itemsOf(readChannel)),
    createChannel: reading(api.createChannel, readOpenedChannel),
    direct: reading(api.direct, readOpenedChannel),
    history: reading(api.history, itemsOf(readMessage)),
    mentions: reading(api.mentions, itemsOf(readMessage)),
    search: reading(api.search, itemsOf(readMessage)),
    post: reading(api.post, readMessage),
    editMessage: reading(api.editMessage, readMessage),
    attachments: reading(api.attachments, itemsOf(readAttachment)),
    setPresence: reading(api.setPresence, readPresence),
    suggestReply: reading(api.suggestReply, readSuggestions),
  }
}

export function channelMembersApi() {
  const { list, ...writes } = getArea(channelMembersEndpoints).channelMembers
  return { ...writes, list: reading(list, itemsOf(readMember)) }
}

/** The same for chat with other companies. */
export function externalApi() {
  const api = getClient().meetings.chat.external
  return {
    ...api,
    conversations: reading(api.conversations, itemsOf(readExternalConversation)),
    invitations: reading(api.invitations, itemsOf(readExternalRequest)),
    history: reading(api.history, itemsOf(readExternalMessage)),
    blocks: reading(api.blocks, itemsOf(readExternalBlock)),
    adminConversations: reading(api.adminConversations, itemsOf(readRegisterEntry)),
    startCall: reading(api.startCall, readExternalRoom),
    callState: reading(api.callState, readExternalCallState),
    takeSeat: reading(api.seat.take, readSeat),
    suggestReply: reading(api.suggestReply, readSuggestions),
    getSettings: reading(api.getSettings, readExternalSettings),
    updateSettings: reading(api.updateSettings, readExternalSettings),
  }
}
