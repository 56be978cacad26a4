import type { SessionPayload, Tenant, User } from '@velto/api-client'
import { isRecord } from '@velto/api-client/json'
import { flag, id, mapOf, nested, opaque, optional, type Read, record, text, texts } from '../api/readers'

/** Anything but a list sets no limit, which an empty list would. */
const apps = (value: unknown) => (Array.isArray(value) ? texts(value) : undefined)

const readPayload = record<SessionPayload>({
  user: record<User>({
    id,
    displayName: text,
    email: optional(text),
    locale: optional(text),
    theme: optional(text),
    themeAccent: optional(text),
    dateFormat: optional(text),
    calendar: optional(text),
    timeZone: optional(text),
    permissions: texts,
    auditorUntil: optional(text),
    apps,
    modules: optional(mapOf(texts)),
    mfaEnrolmentRequired: optional(flag),
    mustChangePassword: optional(flag),
  }),
  tenant: record<Tenant>({
    id,
    name: optional(text),
    countryCode: optional(text),
    address: nested(record({ country: optional(text) })),
    installedApps: apps,
    timeZone: optional(text),
    dateFormat: optional(text),
    calendar: optional(text),
    aiActionsEnabled: optional(flag),
  }),
  supportSession: nested(opaque),
})

/** An answer without a user is no session. */
export const readSession: Read<SessionPayload | null> = answer =>
  isRecord(answer) && isRecord(answer['user']) ? readPayload(answer) : null
