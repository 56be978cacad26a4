import type { UpcomingMeeting } from '@velto/api-client'
import { Hono } from 'hono'
import { type Area, asking, type Env, type Services } from '../area'
import { type Clock, DAY, MINUTE } from '../clock'
import { ALDERVANE } from '../people'

/** Aldervane's meetings; the other companies have none. */
export class Meetings implements Area {
  readonly upcoming: UpcomingMeeting[]
  readonly #clock: Clock

  constructor({ clock }: Services) {
    this.#clock = clock
    this.upcoming = [
      this.#meeting('kiln-plan', 'Kiln plan for the week', -10, 30),
      this.#meeting('glaze-review', 'Glaze review', 45, 60),
      this.#meeting('hotel-marisol', 'Hotel Marisol: 240 pieces', 150, 30),
      this.#meeting('weekly-production', 'Weekly production', 1_500, 45),
      this.#meeting('autumn-launch', 'Autumn collection & launch', 1_620, 60),
      this.#meeting('booth', 'Booth for the fair', 2_900, 30),
    ]
  }

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/meetings/upcoming', c => {
      const now = this.#clock.now()
      const within = now + Number(c.req.query('days') ?? 7) * DAY
      const items = (asking(c).tenant.id === ALDERVANE ? this.upcoming : []).filter(
        ({ startsAt, endsAt }) => Date.parse(endsAt ?? '') > now && Date.parse(startsAt ?? '') < within,
      )
      return c.json({ items: items.slice(0, Number(c.req.query('pageSize') ?? 25)) })
    })
    return app
  }

  #meeting(id: string, subject: string, startsInMinutes: number, minutes: number): UpcomingMeeting {
    const start = this.#clock.now() + startsInMinutes * MINUTE
    return {
      eventId: id,
      id,
      subject,
      startsAt: new Date(start).toISOString(),
      endsAt: new Date(start + minutes * MINUTE).toISOString(),
      status: 'scheduled',
      myResponse: 'accepted',
      busy: false,
      seriesId: null,
      joinProvider: 'velto',
      joinUrl: '',
    }
  }
}
