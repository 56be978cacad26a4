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

export const ALDERVANE = '41'

export const TENANTS: Tenant[] = [
  { id: ALDERVANE, slug: 'aldervane', name: 'Aldervane Ceramics', countryCode: 'GB' },
  { id: '42', slug: 'sandhaven', name: 'Sandhaven Hotels', countryCode: 'AE' },
  { id: '43', slug: 'oldmill', name: 'Old Mill Pottery', countryCode: 'DE', suspended: true },
]

const ALL_MEETINGS = ['meetings.*.*', 'follow.*.*']

export const INES = '501'
export const TOMAS = '502'
export const LEILA = '503'
export const PRIYA = '504'
export const JONAH = '505'
export const SEFA = '506'
export const OSKAR = '507'

export const PEOPLE: Person[] = [
  person(INES, 'Ines Moreau', [ALDERVANE], 'one company'),
  person(TOMAS, 'Tomas Varga', [ALDERVANE], 'a colleague of Ines'),
  person(LEILA, 'Leila Haddad', [ALDERVANE, '42', '43'], 'several companies, one of them closed', { locale: 'ar' }),
  person(PRIYA, 'Priya Raman', [ALDERVANE], 'a second factor', { mfa: true }),
  person(JONAH, 'Jonah Whitfield', [ALDERVANE], 'an account that is locked', { locked: true }),
  person(SEFA, 'Sefa Demir', [ALDERVANE], 'a password that must be changed', { mustChangePassword: true }),
  person(OSKAR, 'Oskar Lund', [ALDERVANE], 'a person who may only read chats', {
    permissions: ['meetings.chat.read', 'meetings.meetings.read'],
  }),
  person('508', 'Mara Quist', [ALDERVANE], 'too many tries', {
    fault: { kind: 'error', status: 429, body: { code: 'rate_limited' } },
  }),
  person('509', 'Bruno Falk', [ALDERVANE], 'the error page of a web host', { fault: { kind: 'page', status: 502 } }),
  person('511', 'Rosa Lindqvist', [ALDERVANE, '42', '43'], 'the companies of Leila, in English'),
  person('510', 'Noor Sayegh', [ALDERVANE], 'a server that breaks off', { fault: { kind: 'hangUp' } }),
]

/** Who works at a company. */
export const peopleAt = (tenantId: string): Person[] => PEOPLE.filter(({ tenants }) => tenants.includes(tenantId))

function person(id: string, displayName: string, tenants: string[], shows: string, more: Partial<Person> = {}): Person {
  const [first = ''] = displayName.toLowerCase().split(' ')
  const email = `${first}@aldervane.example`
  return { id, email, username: first, displayName, tenants, permissions: ALL_MEETINGS, shows, ...more }
}
