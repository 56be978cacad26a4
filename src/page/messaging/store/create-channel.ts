import type { ChatChannel, NewChannel } from '@velto/api-client'
import { isEqual } from '../../writes/edits'
import { madeOnce } from '../../writes/made-once'
import { channelMembersApi, type ChatApi } from '../chat-api'
import type { ChannelList } from './channels'

interface Creation {
  api: ChatApi
  wanted: NewChannel
  /** The person's conversations before this one. */
  before: ChannelList
}

const createOnce = madeOnce<Creation, ChatChannel>({
  make: ({ api, wanted }) => api.createChannel(wanted),
  async find({ api, wanted, before }) {
    const { items } = await api.channels()
    const isNew = ({ id, kind, name }: ChatChannel) =>
      kind === wanted.kind && name === wanted.name && !before.some(held => held.id === id)
    for (const channel of items.filter(isNew)) if (await hasPeople(channel, wanted)) return channel
  },
  // With another name, with others, or open to everybody it is another conversation.
  isSame: (earlier, { wanted }) => isEqual(earlier.wanted, wanted),
})

/** Of two groups with the same people, half of them would write in the wrong one. */
export const createChannel = async (creation: Creation): Promise<ChatChannel> => (await createOnce(creation)).made

/** A colleague may have added this person to another new group. */
async function hasPeople({ id }: ChatChannel, { kind, memberIds = [] }: NewChannel): Promise<boolean> {
  const people = (await channelMembersApi().list(id)).items.map(({ userId }) => userId)
  return (
    memberIds.every(wanted => people.includes(wanted)) && (kind !== 'group' || people.length === memberIds.length + 1)
  )
}
