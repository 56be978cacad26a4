import type { Tenant, User } from '@velto/api-client'
import { expect, test } from 'vitest'
import { datePreferencesOf } from './country'

const user: User = { id: '1', displayName: 'Ada', dateFormat: 'yyyy-MM-dd', timeZone: 'Asia/Amman' }
const tenant: Tenant = { id: '2', countryCode: '', address: { country: 'sa' }, calendar: 'gregory' }

test('dates follow the person, then the company, then its country', () => {
  expect(datePreferencesOf({ user, tenant })).toMatchObject({
    format: 'yyyy-MM-dd',
    calendar: 'gregory',
    timeZone: 'Asia/Amman',
    weekStartsOn: 0,
  })
})

test('support sees the dates of the company, not of the person', () => {
  const seen = datePreferencesOf({ user, tenant, supportSession: {} })
  expect(seen.timeZone).toBeUndefined()
  expect(seen.format).not.toBe('yyyy-MM-dd')
})
