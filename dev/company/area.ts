import type { NotificationItem } from '@velto/api-client'
import { hasPermission } from '@velto/core'
import type { Context, Hono } from 'hono'
import { HTTPException } from 'hono/http-exception'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { Clock } from './clock'
import type { Person, Tenant } from './people'
import type { Session } from './sessions'

export interface Env {
  Variables: { session: Session }
}

/** One part of the API. Its routes are mounted under `/api/v1`, behind the check of the token. */
export interface Area {
  routes(): Hono<Env>
}

export type NewNotification = Omit<NotificationItem, 'id'> & { id?: string }

/** What every area is constructed with. */
export interface Services {
  clock: Clock
  /** An id that no other record of this run has, such as "m17". */
  nextId(prefix: string): string
  /** Adds to a person's notifications, at Aldervane unless another company is named. */
  notify(personId: string, item: NewNotification, tenantId?: string): void
}

/** Who sent the request, and at which company. */
export const asking = (c: Context<Env>): { person: Person; tenant: Tenant } => c.get('session')

export const may = (c: Context<Env>, permission: string): boolean =>
  hasPermission(asking(c).person.permissions, permission)

/** Ends the request with 403 unless the person holds the permission. */
export function need(c: Context<Env>, permission: string): void {
  if (!may(c, permission)) throw refusal(403, 'forbidden')
}

/** Throw it to end the request with the API's error body. */
export function refusal(
  status: ContentfulStatusCode,
  code: string,
  more: { message?: string; fieldErrors?: Record<string, string[]> } = {},
): HTTPException {
  const res = Response.json({ code, message: 'The sample company refuses this', ...more }, { status })
  return new HTTPException(status, { res })
}

export const notFound = (): HTTPException => refusal(404, 'not_found')

/** A 422 with the message keys of each field: `invalid({ subject: ['validation.required'] })`. */
export const invalid = (fieldErrors: Record<string, string[]>): HTTPException =>
  refusal(422, 'validation_failed', { fieldErrors })
