import type { ApiClient } from '@velto/api-client'
import { getClient } from '../api'
import { listOf } from '../api/readers'
import {
  soundAttachment,
  soundChannel,
  soundExternalBlock,
  soundExternalConversation,
  soundExternalMessage,
  soundExternalRequest,
  soundMessage,
  soundPresence,
  soundRegisterEntry,
} from './sound-records'

type ChatCalls = ApiClient['meetings']['chat']

const items =
  <T>(read: (value: unknown) => T) =>
  (answer: { items: unknown }) => ({ items: listOf(read)(answer.items) })

/** The chat's endpoints, with every record that a screen renders made sound. */
export function chatApi(): ChatCalls {
  const api = getClient().meetings.chat
  return {
    ...api,
    stream: async (...request) => {
      const { channels, presence, messages, ...batch } = await api.stream(...request)
      return {
        ...batch,
        messages: listOf(soundMessage)(messages),
        ...(Array.isArray(channels) && { channels: listOf(soundChannel)(channels) }),
        ...(presence && { presence: listOf(soundPresence)(presence) }),
      }
    },
    channels: () => api.channels().then(items(soundChannel)),
    createChannel: channel => api.createChannel(channel).then(soundChannel),
    direct: userId => api.direct(userId).then(soundChannel),
    history: (...request) => api.history(...request).then(items(soundMessage)),
    mentions: () => api.mentions().then(items(soundMessage)),
    search: text => api.search(text).then(items(soundMessage)),
    post: (...request) => api.post(...request).then(soundMessage),
    editMessage: (...request) => api.editMessage(...request).then(soundMessage),
    attachments: channelId => api.attachments(channelId).then(items(soundAttachment)),
    setPresence: presence => api.setPresence(presence).then(soundPresence),
  }
}

/** The same for chat with other companies. */
export function externalApi(): ChatCalls['external'] {
  const api = getClient().meetings.chat.external
  return {
    ...api,
    conversations: () => api.conversations().then(items(soundExternalConversation)),
    invitations: () => api.invitations().then(items(soundExternalRequest)),
    history: (...request) => api.history(...request).then(items(soundExternalMessage)),
    blocks: () => api.blocks().then(items(soundExternalBlock)),
    adminConversations: () => api.adminConversations().then(items(soundRegisterEntry)),
  }
}
