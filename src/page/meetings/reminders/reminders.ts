import type { GuestEntry, MeetingReminders, ReminderGuest } from '@velto/api-client'
import { getLanguage } from '@velto/i18n'
import type { I18nContext } from '../../i18n'

/** Minutes before the start, in the order in which they are shown and sent. */
export const REMINDER_OFFSETS = [15, 60, 1440]
export const DEFAULT_REMINDER_OFFSETS = [15]
export const GUEST_LANGUAGES = ['en', 'ar', 'fr', 'es', 'de', 'tr', 'ru']
export const MAX_REMINDER_GUESTS = 50
const MAX_EMAIL_LENGTH = 255

/** An offset that is not offered here is given in minutes. */
export const reminderOffsetLabel = (offset: number, { t, format }: Pick<I18nContext, 't' | 'format'>): string =>
  REMINDER_OFFSETS.includes(offset)
    ? t(`meetings.reminders.offset.${offset}`)
    : format.number(offset, { style: 'unit', unit: 'minute', unitDisplay: 'long' })

export const toggleOffset = (offsets: readonly number[], offset: number, on: boolean): number[] =>
  REMINDER_OFFSETS.filter(offered => (offered === offset ? on : offsets.includes(offered)))

/** The address in lower case; null when the text is none. */
export function normaliseGuestEmail(text: string): string | null {
  const email = text.trim().toLowerCase()
  return email.length <= MAX_EMAIL_LENGTH && /^[^\s@]+@[^\s@.]+\.[^\s@]*[^\s@.]$/.test(email) ? email : null
}

/** The message key that says why the address can't join the guests; null when it can. */
export function guestRefusalKey(email: string | null, guests: readonly ReminderGuest[]): string | null {
  if (email === null) return 'meetings.reminders.guests.invalid'
  if (guests.some(guest => guest.email === email)) return 'meetings.reminders.guests.duplicate'
  return guests.length >= MAX_REMINDER_GUESTS ? 'meetings.reminders.guests.tooMany' : null
}

export const guestLanguageOr = (code: string, fallback = 'en'): string =>
  GUEST_LANGUAGES.includes(code) ? code : fallback

export const languageNativeName = (code: string): string => getLanguage(code).nativeName

export const guestsToWire = (guests: readonly ReminderGuest[]): GuestEntry[] =>
  guests.map(({ email, locale, name }) => (name.trim() ? { email, locale, name: name.trim() } : { email, locale }))

type ReminderLists = Pick<MeetingReminders, 'reminders' | 'guests'>

/** Each offset and each guest under a name of its own, so that a save leaves alone what was changed beside them. */
export type ReminderEntries = Record<string, number | ReminderGuest | undefined>

export const toEntries = ({ reminders, guests }: ReminderLists): ReminderEntries =>
  Object.fromEntries<number | ReminderGuest>([
    ...reminders.map(offset => [String(offset), offset] as const),
    ...guests.map(({ email, name, locale }) => [email, { email, name, locale }] as const),
  ])

export function toLists(entries: ReminderEntries): ReminderLists {
  const held = Object.values(entries)
  return {
    reminders: held.filter(entry => typeof entry === 'number'),
    guests: held.filter(entry => typeof entry === 'object'),
  }
}

/** What turns the entries into these lists. */
export function changeTo(lists: Partial<ReminderLists>, entries: ReminderEntries): ReminderEntries {
  const next = toEntries({ ...toLists(entries), ...lists })
  return { ...Object.fromEntries(Object.keys(entries).map(name => [name, undefined])), ...next }
}
