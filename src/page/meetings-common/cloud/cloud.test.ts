import { expect, test } from 'vitest'
import { cloudMeetingsOf } from './connections'
import { autoLinkProvider } from './links'
import { isAuthorizeUrl } from './providers'

const account = (available: boolean, ...parts: string[]) => ({ available, parts, connection: { parts } })

test.each([
  [account(true, 'teams'), account(true, 'calendar'), { teams: true, meet: true }],
  [account(true, 'calendar'), account(true, 'meet'), { teams: false, meet: true }],
  [account(false, 'teams'), account(false, 'meet'), { teams: false, meet: false }],
  [undefined, { available: true, parts: ['meet'], connection: null }, { teams: false, meet: false }],
])('links can be made only through a connected part of an available provider: %#', (microsoft, google, usable) => {
  expect(cloudMeetingsOf(microsoft, google)).toEqual(usable)
})

test.each([
  ['teams', '  ', 'teams'],
  ['teams', 'https://teams.example/1', null],
  ['meet', '', null],
  ['custom', '', null],
] as const)('with Teams alone, "%s" and the address "%s" make a link in %s', (provider, address, made) => {
  expect(autoLinkProvider(provider, address, { teams: true, meet: false })).toBe(made)
})

test.each([
  ['https://accounts.google.com/o/oauth2/auth?x=1', true],
  ['https://accounts.google.com.evil.example/', false],
  ['https://accounts.google.com@evil.example/', false],
  ['http://accounts.google.com/', false],
  ['https://login.microsoftonline.com/', false],
  ['accounts.google.com', false],
])('%s is Google’s sign-in: %s', (address, accepted) => {
  expect(isAuthorizeUrl('google', address)).toBe(accepted)
})
