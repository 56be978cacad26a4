import type { Fault } from './faults'

/** Who can sign in. Every password is the same, so that nobody has to look it up. */

export const PASSWORD = 'clay-and-fire'
export const CODE = '246810'
export const RECOVERY_CODE = 'kiln-2468-door'

export interface Tenant {
  id: string
  slug: string
  name: string
  countryCode: string
  suspended?: boolean
}

export interface Person {
  id: string
  email: string
  username: string
  displayName: string
  tenants: string[]
  permissions: string[]
  /** Asks for a second factor. */
  mfa?: boolean
  locked?: boolean
  mustChangePassword?: boolean
  /** How the server fails whenever this person signs in. */
  fault?: Fault
  locale?: string
  /** What this person is here to show, printed by `npm start`. */
  shows: string
}

export const TENANTS: Tenant[] = [
  { id: '41', slug: 'aldervane', name: 'Aldervane Ceramics', countryCode: 'GB' },
  { id: '42', slug: 'sandhaven', name: 'Sandhaven Hotels', countryCode: 'AE' },
  { id: '43', slug: 'oldmill', name: 'Old Mill Pottery', countryCode: 'DE', suspended: true },
]

const ALL_MEETINGS = ['meetings.*.*', 'follow.*.*']

export const PEOPLE: Person[] = [
  person('501', 'Ines Moreau', ['41'], 'one company'),
  person('502', 'Tomas Varga', ['41'], 'a colleague of Ines'),
  person('503', 'Leila Haddad', ['41', '42', '43'], 'several companies, one of them closed', { locale: 'ar' }),
  person('504', 'Priya Raman', ['41'], 'a second factor', { mfa: true }),
  person('505', 'Jonah Whitfield', ['41'], 'an account that is locked', { locked: true }),
  person('506', 'Sefa Demir', ['41'], 'a password that must be changed', { mustChangePassword: true }),
  person('507', 'Oskar Lund', ['41'], 'a person who may only read chats', {
    permissions: ['meetings.chat.read', 'meetings.meetings.read'],
  }),
  person('508', 'Mara Quist', ['41'], 'too many tries', {
    fault: { kind: 'error', status: 429, body: { code: 'rate_limited' } },
  }),
  person('509', 'Bruno Falk', ['41'], 'the error page of a web host', { fault: { kind: 'page', status: 502 } }),
  person('511', 'Rosa Lindqvist', ['41', '42', '43'], 'the companies of Leila, in English'),
  person('510', 'Noor Sayegh', ['41'], 'a server that breaks off', { fault: { kind: 'hangUp' } }),
]

function person(id: string, displayName: string, tenants: string[], shows: string, more: Partial<Person> = {}): Person {
  const [first = ''] = displayName.toLowerCase().split(' ')
  const email = `${first}@aldervane.example`
  return { id, email, username: first, displayName, tenants, permissions: ALL_MEETINGS, shows, ...more }
}
