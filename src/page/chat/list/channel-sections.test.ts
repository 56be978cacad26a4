import type { CallRecord, ChannelPreview, ChatChannel } from '@velto/api-client'
import { expect, test } from 'vitest'
import { channelSections, type ChatFilter } from './channel-sections'
import { previewLine } from './preview-line'

const channel = (id: string, kind: ChatChannel['kind'], more: Partial<ChatChannel> = {}) =>
  ({ id, kind, name: id, topic: '', unread: 0, muted: false, lastMessage: null, ...more }) as ChatChannel

const written = (text: string, more: Partial<ChannelPreview> = {}): ChannelPreview => ({
  kind: 'text',
  text,
  authorUserId: '1',
  authorName: 'Tomas Varga',
  deleted: false,
  call: null,
  ...more,
})

const CHANNELS = [
  channel('Leila', 'direct', { unread: 2, lastMessage: written('see the plan') }),
  channel('kiln', 'channel', { unread: 1, muted: true }),
  channel('fair', 'group', { pinned: true, topic: 'Planning' }),
  channel('IŞIK', 'channel', { unread: 4 }),
]

test.each<[ChatFilter, string, string]>([
  ['all', '', 'pinned: fair; channel: kiln IŞIK; direct: Leila'],
  ['unread', '', 'channel: IŞIK; direct: Leila'],
  ['channels', '', 'pinned: fair; channel: kiln IŞIK'],
  ['outside', '', ''],
  ['all', ' PLAN ', 'pinned: fair; direct: Leila'],
  // Turkish has two letters i, each in small and capital.
  ['all', 'ışık', 'channel: IŞIK'],
  ['all', 'İŞİK', 'channel: IŞIK'],
])('the filter "%s" with "%s" shows %s', (filter, query, shown) => {
  const sections = channelSections(CHANNELS, filter, query)
  expect(sections.map(({ key, channels }) => `${key}: ${channels.map(({ id }) => id).join(' ')}`).join('; ')).toBe(
    shown,
  )
})

test.each<[Partial<ChatChannel>, string, string]>([
  [{ topic: 'Firings' }, '', 'Firings'],
  [{ lastMessage: written('Done') }, 'preview Tomas', 'Done'],
  [{ kind: 'direct', lastMessage: written('Done') }, '', 'Done'],
  [{ lastMessage: written('Done', { authorName: null }) }, '', 'Done'],
  [{ lastMessage: written('', { kind: 'voice' }) }, 'preview Tomas', 'label'],
  [{ lastMessage: written('', { deleted: true, kind: 'call' }) }, 'preview Tomas', 'deletedMessage'],
  [{ lastMessage: written('', { kind: 'call' }) }, '', 'audio'],
  [{ lastMessage: written('', { kind: 'call', call: { outcome: 'missed' } as CallRecord }) }, '', 'missed'],
])('the conversation %o is previewed as "%s" "%s"', (more, lead, text) => {
  const t = (key: string, params: object = {}) => [key.replace(/.*\./, ''), ...Object.values(params)].join(' ')
  expect(previewLine(channel('kiln', 'channel', more), t)).toEqual({ lead, text })
})
