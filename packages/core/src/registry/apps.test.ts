/*
 * Tests look-up by key, path building and the rules that the types of the registry can't enforce
 * across its records.
 */
import { expect, test } from 'vitest'
import { ALL_APPS } from '../types/auth/apps'
import { APP_LIST, APP_REGISTRY, appOf, appPath } from './apps'

test('an app is found by its key alone', () => {
  expect(appOf('mailbox')).toBe(APP_REGISTRY.mailbox)
  // "mail" is the slug of `mailbox`, and "constructor" is a name that plain objects inherit;
  // neither may find an app.
  for (const key of ['mail', 'Meetings', 'constructor', '__proto__', '', 7, null, undefined]) {
    expect(appOf(key)).toBeUndefined()
  }
})

test('paths use the slug and leave the rest as it is', () => {
  expect(appPath('mailbox', 'inbox')).toBe('/app/mail/inbox')
  expect(appPath('taxoffice', 'summary')).toBe('/app/tax-office/summary')
  // The leading slash stays, hence two in a row, and `%2F` is not encoded again.
  expect(appPath('meetings', '/chat?channel=a%2Fb')).toBe('/app/meetings//chat?channel=a%2Fb')
  expect(() => appPath('suite' as 'meetings', 'chat')).toThrow('suite')
})

test('the registry holds together', () => {
  // Sorted on both sides, so this compares the sets of keys, not the menu order.
  expect(APP_LIST.map(app => app.key).toSorted()).toEqual([...ALL_APPS].toSorted())
  expect(new Set(APP_LIST.map(app => app.slug)).size).toBe(APP_LIST.length)
  for (const [key, app] of Object.entries(APP_REGISTRY)) {
    expect(app.key).toBe(key)
    expect(app.nav.filter(entry => entry.home)).toHaveLength(1)
    expect(new Set(app.nav.map(entry => entry.navKey)).size).toBe(app.nav.length)
    // Permissions must begin with the app's own key.
    expect(app.nav.filter(entry => !entry.permission.startsWith(`${key}.`))).toEqual([])
  }
})
