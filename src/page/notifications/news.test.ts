import type { ChatChannel, ExternalConversation, NotificationItem, RingingCall } from '@velto/api-client'
import { expect, test } from 'vitest'
import { freshItems, risenConversations } from './fresh'
import { isNotifiableMessage, mentionsPerson, notificationNews, notificationSeenKey } from './news'
import { outsideCallsSince, outsideLiveCalls, ringKey } from './ringing-calls'

const TEXTS: Record<string, string> = {
  'notifications.meetings.mentioned': 'You were mentioned',
  'app.follow.name': 'Follow',
}
const t = (key: string) => TEXTS[key] ?? key

test('the first answer is no news; later ones are once', () => {
  const keyOf = (text: string) => text
  const first = freshItems(null, ['a', 'b'], keyOf)
  const second = freshItems(first.seen, ['b', 'c'], keyOf)
  expect([first.fresh, second.fresh]).toEqual([[], ['c']])
  expect(freshItems(second.seen, ['a', 'c'], keyOf).fresh).toEqual([])
})

test('an outside conversation is news whenever its number rises, also to a number it had before', () => {
  let before: Map<string, number> | null = null
  const news = [2, 3, 0, 1, 1, 2].map(unread => {
    const now = [{ id: 'x', unread }]
    const risen = risenConversations(before, now).length
    before = new Map([['x', unread]])
    return risen
  })
  expect(news).toEqual([0, 1, 0, 1, 0, 1])
})

const item: NotificationItem = {
  id: '9',
  titleKey: 'notifications.meetings.mentioned',
  targetRoute: '/app/meetings/chat?channel=kiln',
  app: 'meetings',
}

test('a mention takes the place of its message, and an unknown text the name of its app', () => {
  expect(notificationNews(t, item)).toMatchObject({ key: 'chat:kiln', title: 'You were mentioned' })
  expect(notificationNews(t, { ...item, targetRoute: '/app/meetings/chat' })?.key).toBe('n:9')
  const foreign = {
    ...item,
    titleKey: 'notifications.follow.due',
    bodyKey: 'notifications.follow.dueBody',
    app: 'follow',
  }
  expect(notificationNews(t, foreign)).toMatchObject({ key: 'n:9', title: 'Follow', body: '' })
  expect(notificationNews(t, { ...foreign, app: 'platform' })).toBeNull()
  expect(notificationSeenKey({ ...item, params: { count: 2 } })).not.toBe(notificationSeenKey(item))
})

test('only a message of somebody else is told', () => {
  const lastMessage = { kind: 'text', text: 'Hello', authorUserId: '2', authorName: 'Bo', deleted: false, call: null }
  const channel = { unread: 1, muted: false, lastMessage } as ChatChannel
  const told = (change: Partial<ChatChannel>, message: object = {}) =>
    isNotifiableMessage({ ...channel, lastMessage: { ...lastMessage, ...message }, ...change }, '1')
  expect(told({})).toBe(true)
  for (const change of [{ unread: 0 }, { muted: true }, { lastMessage: null }]) expect(told(change)).toBe(false)
  for (const message of [{ authorUserId: '1' }, { authorUserId: null }, { deleted: true }, { kind: 'call' }])
    expect(told({}, message)).toBe(false)
})

test('a mention is known by the name that the composer writes', () => {
  const found = ['Hey @Ann!', '@Anna look', 'Ann?', '@Anna and @Ann'].map(text => mentionsPerson(text, 'Ann'))
  expect([...found, mentionsPerson('@all', '')]).toEqual([true, false, false, true, false])
})

test('an outside call rings for two minutes, unless the server names it itself', () => {
  const call = { mine: false, kind: 'video' } as const
  const conversation: ExternalConversation = {
    id: 'x',
    with: { name: '', email: 'vega@example.org' },
    status: 'accepted',
    unread: 0,
    call,
  }
  const since = outsideCallsSince(new Map(), [conversation], 1_000)
  const rings = (now: number, change: Partial<ExternalConversation> = {}, named: RingingCall[] = []) =>
    outsideLiveCalls([{ ...conversation, ...change }], named, since, now)
  expect(rings(1_000)).toMatchObject([{ id: 'outside-live:x:1000', callerName: 'vega@example.org', kind: 'video' }])
  expect(rings(120_999)).toHaveLength(1)
  expect(rings(121_000)).toEqual([])
  expect(rings(1_000, { status: 'revoked' })).toEqual([])
  expect(rings(1_000, {}, [{ ...rings(1_000)[0]!, id: 'named' }])).toEqual([])

  expect(outsideCallsSince(since, [conversation], 5_000)).toEqual(since)
  const over = outsideCallsSince(since, [{ ...conversation, call: null }], 6_000)
  expect(outsideCallsSince(over, [conversation], 7_000).get('x')).toBe(7_000)
})

test('a call that rings again is another ringing', () => {
  const call = { id: 'c', rungAt: '10:00' } as RingingCall
  expect(ringKey(call)).not.toBe(ringKey({ ...call, rungAt: '10:01' }))
})
