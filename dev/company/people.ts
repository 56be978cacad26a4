/*
 * Defines the sample companies and the people in them, each person standing for one situation to
 * try out. `person` fills in what they share, deriving the login from the name and first company,
 * and the extra argument sets what makes that person special. Other code looks people up by id,
 * email or username, so these must stay unique. The tables are built when the module loads, which
 * makes the order of the constants matter.
 */
import { SYSTEM_ROLES } from '@velto/core'
import type { Fault } from './faults'

/** Everybody has the same password, so that nobody has to look it up. */
export const PASSWORD = 'clay-and-fire'
export const CODE = '246810'
export const RECOVERY_CODE = 'kiln-2468-door'

export interface Tenant {
  id: string
  /**
   * Also the domain in the addresses of those whose first company this is, so changing it changes
   * their logins.
   */
  slug: string
  name: string
  countryCode: string
  timeZone: string
  /** The installed apps. */
  apps: string[]
  suspended?: boolean
}

export interface Person {
  id: string
  email: string
  username: string
  displayName: string
  /**
   * Ids of companies, the main one first: it gives the email its domain and is the company that an
   * outside request is sent to.
   */
  tenants: string[]
  /**
   * One list for the person, not one per company: whoever works at several holds the same
   * permissions in each.
   */
  permissions: readonly string[]
  /** Asks for a second factor. */
  mfa?: boolean
  locked?: boolean
  /** Invited and listed in the directory, but can't sign in yet. */
  pending?: boolean
  mustChangePassword?: boolean
  /** How the server fails whenever this person signs in. */
  fault?: Fault
  locale?: string
  /** Where it differs from the company's. */
  timeZone?: string
  /** What this person is here to show, printed by `npm start`. */
  shows: string
}

export const ALDERVANE = '41'
export const SANDHAVEN = '42'
const OLD_MILL = '43'

/**
 * Has to stand above `PEOPLE`, whose entries look up their company's slug here while the module
 * loads.
 */
export const TENANTS: Tenant[] = [
  {
    id: ALDERVANE,
    slug: 'aldervane',
    name: 'Aldervane Ceramics',
    countryCode: 'GB',
    timeZone: 'Europe/London',
    apps: ['meetings', 'follow', 'tasks'],
  },
  {
    id: SANDHAVEN,
    slug: 'sandhaven',
    name: 'Sandhaven Hotels',
    countryCode: 'AE',
    timeZone: 'Asia/Dubai',
    apps: ['meetings'],
  },
  {
    id: OLD_MILL,
    slug: 'oldmill',
    name: 'Old Mill Pottery',
    countryCode: 'DE',
    timeZone: 'Europe/Berlin',
    apps: ['meetings'],
    suspended: true,
  },
]

/** What most people hold. No wildcard confers "meetings.externalchat.approve": only administrators have it. */
const MEMBER = ['meetings.*.*', 'follow.*.*', 'tasks.tasks.*', 'contacts.book.*']
/**
 * Taken from the shared role and not listed here, so it follows whatever that role grants.
 */
const ADMINISTRATOR = SYSTEM_ROLES.admin.permissions
/**
 * The same four areas as `MEMBER`, narrowed to reading.
 */
const READER = ['meetings.*.read', 'follow.*.read', 'tasks.tasks.read', 'contacts.book.read']

/** Calls have no permission of their own: they need "meetings.chat.create". */
const CHAT = ['meetings.chat.*', 'meetings.presence.*', 'meetings.readstate.*']

/** Meetings without rooms, the dashboard, notes, or the right to publish minutes. */
const PLAIN_MEETINGS = [
  'meetings.meetings.*',
  'meetings.agendas.*',
  'meetings.actions.*',
  'meetings.minutes.read',
  'meetings.minutes.update',
]

/**
 * Ids are strings and are compared as such. People whom no other code needs to name, such as 508,
 * have theirs written straight into the list.
 */
export const INES = '501'
export const TOMAS = '502'
export const LEILA = '503'
export const PRIYA = '504'
export const JONAH = '505'
export const SEFA = '506'
export const OSKAR = '507'
export const ROSA = '511'
export const HANA = '512'
export const ELIF = '513'
export const DANA = '514'
export const VERA = '515'
export const AMIR = '516'
export const GRETA = '517'
export const YUSUF = '518'
export const CARMEN = '519'

/**
 * Lookups take the first match, so a repeated id would hide the later person.
 */
export const PEOPLE: Person[] = [
  person(INES, 'Ines Moreau', [ALDERVANE], 'one company'),
  person(TOMAS, 'Tomas Varga', [ALDERVANE], 'a colleague of Ines'),
  person(LEILA, 'Leila Haddad', [ALDERVANE, SANDHAVEN, OLD_MILL], 'several companies, one of them closed', {
    locale: 'ar',
  }),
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
  person(ROSA, 'Rosa Lindqvist', [ALDERVANE, SANDHAVEN, OLD_MILL], 'the companies of Leila, in English'),
  person('510', 'Noor Sayegh', [ALDERVANE], 'a server that breaks off', { fault: { kind: 'hangUp' } }),
  person(HANA, 'Hana Novak', [ALDERVANE], 'an administrator', { permissions: ADMINISTRATOR }),
  person(ELIF, 'Elif Kaya', [ALDERVANE], 'a person who is invited and cannot sign in yet', { pending: true }),
  person(DANA, 'Dana Brooks', [ALDERVANE], 'a colleague in New York', { timeZone: 'America/New_York' }),
  person(VERA, 'Vera Holm', [ALDERVANE], 'a person who may read everything and change nothing', {
    permissions: READER,
  }),
  person(AMIR, 'Amir Nasser', [ALDERVANE], 'chat, calls and plain meetings; notes through the assistant only', {
    permissions: [...CHAT, ...PLAIN_MEETINGS, 'ai.notes.*'],
  }),
  person(GRETA, 'Greta Sand', [ALDERVANE], 'plain meetings, without chat or notes', { permissions: PLAIN_MEETINGS }),
  person(YUSUF, 'Yusuf Karim', [SANDHAVEN], 'the administrator of another company', { permissions: ADMINISTRATOR }),
  person(CARMEN, 'Carmen Ortiz', [SANDHAVEN], 'a colleague of Yusuf'),
]

/** Who works at a company. */
export const peopleAt = (tenantId: string): Person[] => PEOPLE.filter(({ tenants }) => tenants.includes(tenantId))

/**
 * Being a function declaration, it can be called from the list above, but it reads `TENANTS` and
 * `MEMBER`, which must already have their values by then. `more` is spread last, so it can replace
 * anything derived here, as the administrators' permissions do.
 */
function person(id: string, displayName: string, tenants: string[], shows: string, more: Partial<Person> = {}): Person {
  const [first = ''] = displayName.toLowerCase().split(' ')
  // The first company decides even for those with several: Leila keeps her aldervane address at
  // Sandhaven too. Its id has to be in `TENANTS`, or the domain would read `undefined.example`.
  const email = `${first}@${TENANTS.find(tenant => tenant.id === tenants[0])?.slug}.example`
  return { id, email, username: first, displayName, tenants, permissions: MEMBER, shows, ...more }
}
