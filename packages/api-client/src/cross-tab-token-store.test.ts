/*
 * Runs one or two stores against an in-memory storage and a fake channel to check how tabs share a
 * session. With no lock manager, the stores take turns through a lease in that storage, and short
 * waits keep the runs quick. The cases cover two tabs renewing at once, a sign-in that lands
 * inside a renewal, and a sign-out that must leave another person's session alone.
 */
import { expect, it } from 'vitest'
import { CrossTabTokenStore } from './cross-tab-token-store'

const part = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url')
/**
 * The name goes into the access token too, so two pairs for one person still carry different
 * access tokens.
 */
const pair = (name: string, sub = 'ann') => ({
  accessToken: `a.${part({ sub, name })}.b`,
  refreshToken: name,
  expiresAt: '',
})

/** A browser whose tabs share a storage and hear each other, with or without a lock manager. */
function browser() {
  const items = new Map<string, string>()
  const storage = {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => void items.set(key, value),
    removeItem: (key: string) => void items.delete(key),
  } as Storage
  const listeners: ((event: { data: unknown }) => void)[] = []
  const tab = () => {
    let own: ((event: { data: unknown }) => void) | undefined
    const channel = {
      // The store adds its listener in its constructor, so own is set before the tab can post; as
      // with a real BroadcastChannel, the sender doesn't hear itself.
      addEventListener: (_type: string, listener: (event: { data: unknown }) => void) =>
        listeners.push((own = listener)),
      postMessage: (data: unknown) =>
        listeners.filter(listener => listener !== own).forEach(listener => listener({ data })),
    } as unknown as BroadcastChannel
    return new CrossTabTokenStore({ storage, channel, locks: null, leasePollMs: 5, broadcastWaitMs: 20 })
  }
  return { items, tab }
}

it('lets two tabs renew one after the other, so that each refresh token is presented once', async () => {
  const { tab, items } = browser()
  const tabs = [tab(), tab()]
  tabs[0]!.signIn(pair('r1'))
  const presented: (string | null)[] = []
  const renew = (store: CrossTabTokenStore) =>
    store.exclusiveRefresh(async () => {
      presented.push(store.getRefreshToken())
      // Stays in the renewal for several 5 ms polls, so the other tab has to wait its turn.
      await new Promise(resolve => setTimeout(resolve, 20))
      store.setTokens(pair('r2'))
      return true
    })
  expect(await Promise.all(tabs.map(renew))).toEqual([true, true])
  expect(presented).toEqual(['r1'])
  expect(tabs.map(store => store.getAccessToken())).toEqual(Array(2).fill(pair('r2').accessToken))
  expect(items.has('velto.refresh.lease')).toBe(false)
})

it('keeps a sign-in that happened during a renewal', async () => {
  const store = browser().tab()
  store.signIn(pair('r1'))
  await store.exclusiveRefresh(async () => {
    store.signIn(pair('other', 'bob'))
    store.setTokens(pair('r2'))
    return true
  })
  expect([store.getAccessToken(), store.getRefreshToken()]).toEqual([pair('other', 'bob').accessToken, 'other'])
})

it('signs the other tabs out, but only out of the same session', async () => {
  const { tab, items } = browser()
  const [first, second] = [tab(), tab()]
  first.signIn(pair('r1'))
  let heard = 0
  second.onSignedOutElsewhere(() => heard++)
  expect(await first.clearIfStill('an older token')).toBe(false)
  // Bob's tokens replace r1 in the shared storage, so the first tab's clear must neither erase
  // them nor sign the second tab out.
  second.signIn(pair('theirs', 'bob'))
  first.clear()
  expect([heard, items.get('velto.refresh'), second.getRefreshToken()]).toEqual([0, 'theirs', 'theirs'])
  second.clear()
  expect(items.size).toBe(0)
})
