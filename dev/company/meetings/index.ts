import { Hono } from 'hono'
import { type Area, asking, type Env, type Services } from '../area'
import { ALDERVANE, TENANTS } from '../people'
import { createRoutes } from './create'
import { listRoutes } from './lists'
import { meetingRoutes } from './meeting'
import { planningRoutes } from './planning'
import { seedAldervane } from './seed'
import { type Here, MeetingStore } from './store'

/** The meetings of every company; only Aldervane starts with some. */
export class Meetings implements Area {
  readonly aldervane: MeetingStore
  readonly #stores: Map<string, MeetingStore>
  readonly #services: Services

  constructor(services: Services) {
    this.#services = services
    this.#stores = new Map(TENANTS.map(tenant => [tenant.id, new MeetingStore(tenant, services)]))
    this.aldervane = this.storeOf(ALDERVANE)
    seedAldervane(this.aldervane, services)
  }

  storeOf = (tenantId: string): MeetingStore => this.#stores.get(tenantId)!

  here: Here = c => ({ store: this.storeOf(asking(c).tenant.id), me: asking(c).person.id })

  routes(): Hono<Env> {
    // The lists come first: `/meetings/:id` also matches `/meetings/upcoming`.
    return new Hono<Env>()
      .route('/', listRoutes(this.here, this.#services))
      .route('/', planningRoutes(this.here, this.#services))
      .route('/', createRoutes(this.here, this.#services))
      .route('/', meetingRoutes(this.here, this.#services))
  }
}
