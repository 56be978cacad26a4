import type { ApiClient } from '@velto/api-client'
import { getClient } from '../api'
import { listOf } from '../api/readers'
import {
  readAttachment,
  readChannel,
  readExternalBlock,
  readExternalConversation,
  readExternalMessage,
  readExternalRequest,
  readMessage,
  readPresence,
  readRegisterEntry,
} from './record-readers'

type ChatCalls = ApiClient['meetings']['chat']

const items =
  <T>(read: (value: unknown) => T) =>
  (answer: { items: unknown }) => ({ items: listOf(read)(answer.items) })

/** The chat's endpoints, with a reader on every record that a screen renders. */
export function chatApi(): ChatCalls {
  const api = getClient().meetings.chat
  return {
    ...api,
    stream: async (...request) => {
      const { channels, presence, messages, ...batch } = await api.stream(...request)
      return {
        ...batch,
        messages: listOf(readMessage)(messages),
        ...(Array.isArray(channels) && { channels: listOf(readChannel)(channels) }),
        ...(presence && { presence: listOf(readPresence)(presence) }),
      }
    },
    channels: () => api.channels().then(items(readChannel)),
    createChannel: channel => api.createChannel(channel).then(readChannel),
    direct: userId => api.direct(userId).then(readChannel),
    history: (...request) => api.history(...request).then(items(readMessage)),
    mentions: () => api.mentions().then(items(readMessage)),
    search: text => api.search(text).then(items(readMessage)),
    post: (...request) => api.post(...request).then(readMessage),
    editMessage: (...request) => api.editMessage(...request).then(readMessage),
    attachments: channelId => api.attachments(channelId).then(items(readAttachment)),
    setPresence: presence => api.setPresence(presence).then(readPresence),
  }
}

/** The same for chat with other companies. */
export function externalApi(): ChatCalls['external'] {
  const api = getClient().meetings.chat.external
  return {
    ...api,
    conversations: () => api.conversations().then(items(readExternalConversation)),
    invitations: () => api.invitations().then(items(readExternalRequest)),
    history: (...request) => api.history(...request).then(items(readExternalMessage)),
    blocks: () => api.blocks().then(items(readExternalBlock)),
    adminConversations: () => api.adminConversations().then(items(readRegisterEntry)),
  }
}
