/** The order is the server's own: a new business app goes to the end. */
export const BUSINESS_APPS = [
  'hotel',
  'pos',
  'accounting',
  'hr',
  'travel',
  'materials',
  'logistics',
  'manufacturing',
  'bizsuite',
  'taxoffice',
  'insight',
  'marketing',
  'forms',
  'rental',
] as const

export const INCLUDED_APPS = ['office', 'meetings', 'booking', 'projects', 'follow', 'tasks', 'crm', 'mailbox'] as const

export const UNIVERSAL_APPS = ['contacts'] as const

export const ALL_APPS = [...BUSINESS_APPS, ...INCLUDED_APPS, ...UNIVERSAL_APPS] as const

export type AppKey = (typeof ALL_APPS)[number]

const KEYS: readonly unknown[] = ALL_APPS

export function isAppKey(key: unknown): key is AppKey {
  return KEYS.includes(key)
}
