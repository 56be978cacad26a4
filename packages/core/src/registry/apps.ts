import { isAppKey, type AppKey } from '../types/auth/apps'
import type { AppRecord } from './app-record'
import { ACCOUNTING } from './apps/accounting'
import { BIZSUITE } from './apps/bizsuite'
import { BOOKING } from './apps/booking'
import { CONTACTS } from './apps/contacts'
import { CRM } from './apps/crm'
import { FOLLOW } from './apps/follow'
import { FORMS } from './apps/forms'
import { HOTEL } from './apps/hotel'
import { HR } from './apps/hr'
import { INSIGHT } from './apps/insight'
import { LOGISTICS } from './apps/logistics'
import { MAIL } from './apps/mailbox'
import { MANUFACTURING } from './apps/manufacturing'
import { MARKETING } from './apps/marketing'
import { MATERIALS } from './apps/materials'
import { MEETINGS } from './apps/meetings'
import { OFFICE } from './apps/office'
import { POS } from './apps/pos'
import { PROJECTS } from './apps/projects'
import { RENTAL } from './apps/rental'
import { TASKS } from './apps/tasks'
import { TAXOFFICE } from './apps/taxoffice'
import { TRAVEL } from './apps/travel'

export type { AppRecord, NavEntry } from './app-record'

/** A new app goes to the end, so that the first fifteen stay the same set. */
export const APP_REGISTRY: Readonly<Record<AppKey, AppRecord>> = {
  hotel: HOTEL,
  crm: CRM,
  contacts: CONTACTS,
  pos: POS,
  accounting: ACCOUNTING,
  hr: HR,
  travel: TRAVEL,
  materials: MATERIALS,
  logistics: LOGISTICS,
  manufacturing: MANUFACTURING,
  bizsuite: BIZSUITE,
  taxoffice: TAXOFFICE,
  insight: INSIGHT,
  marketing: MARKETING,
  office: OFFICE,
  meetings: MEETINGS,
  booking: BOOKING,
  tasks: TASKS,
  projects: PROJECTS,
  follow: FOLLOW,
  mailbox: MAIL,
  forms: FORMS,
  rental: RENTAL,
}

/** The same apps, in the same order. */
export const APP_LIST: readonly AppRecord[] = Object.values(APP_REGISTRY)

/** Takes an app's key, not its slug. */
export function appOf(key: unknown): AppRecord | undefined {
  return isAppKey(key) ? APP_REGISTRY[key] : undefined
}

/** The path of one of an app's screens. `subPath` is taken as it is: the caller encodes the ids in it. */
export function appPath(key: AppKey, subPath: string): string {
  const app = appOf(key)
  if (!app) throw new Error(`No app "${key}"`)
  return `/app/${app.slug}/${subPath}`
}
