import type { NotificationItem, PersonEntry } from '@velto/api-client'
import { Hono } from 'hono'
import { type Area, asking, type Env, type NewNotification, type Services } from './area'
import { ALDERVANE, peopleAt, type Person } from './people'

/** What the platform holds for all of its apps: the directory of people and their notifications. */
export class Platform implements Area {
  /** Sent to each person after their first look at their notifications, so that the next look finds them as news. */
  welcome: NewNotification[] = []
  readonly #welcomed = new Set<string>()
  /** Newest first. */
  #notifications: { tenantId: string; personId: string; item: NotificationItem }[] = []
  readonly #nextId: Services['nextId']

  constructor(nextId: Services['nextId']) {
    this.#nextId = nextId
  }

  /** One whose id is known counts more by now, and is still listed once. */
  readonly notify = (personId: string, item: NewNotification, tenantId = ALDERVANE): void => {
    const others = this.#notifications.filter(held => held.item.id !== item.id)
    this.#notifications = [{ tenantId, personId, item: { ...item, id: item.id ?? this.#nextId('notice') } }, ...others]
  }

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/notifications', c => {
      const { person, tenant } = asking(c)
      const own = this.#notifications.filter(
        ({ tenantId, personId }) => tenantId === tenant.id && personId === person.id,
      )
      if (!this.#welcomed.has(person.id)) for (const item of this.welcome) this.notify(person.id, item, tenant.id)
      this.#welcomed.add(person.id)
      return c.json({ items: own.map(({ item }) => item) })
    })
    app.get('/tenants/current/people', c => c.json({ items: peopleAt(asking(c).tenant.id).map(entryOf) }))
    return app
  }
}

const entryOf = ({ id, displayName, pending = false }: Person): PersonEntry => ({ id, displayName, isPending: pending })
