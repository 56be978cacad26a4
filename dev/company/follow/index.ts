import type { FollowUp, FollowUpRequest } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env, invalid, need, refusal, type Services } from '../area'

/** The follow-up app, as far as meetings and notes hand work to it. Nobody closes a follow-up here. */
export class FollowUps implements Area {
  readonly made: (FollowUp & FollowUpRequest & { tenantId: string })[] = []
  readonly #nextId: Services['nextId']

  constructor({ nextId }: Services) {
    this.#nextId = nextId
  }

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/follow/follow-ups', c => {
      const tenantId = companyOf(c, 'follow.followups.read')
      const { record } = c.req.query()
      return c.json({ items: this.made.filter(it => it.tenantId === tenantId && (!record || it.about.id === record)) })
    })
    app.post('/follow/follow-ups', async c => {
      const tenantId = companyOf(c, 'follow.followups.create')
      const request = await c.req.json<FollowUpRequest>()
      if (!request.subject.trim()) throw invalid({ subject: ['validation.required'] })
      if (!request.counterpartyName.trim()) throw invalid({ counterpartyName: ['validation.required'] })
      const followUp = { ...request, id: this.#nextId('follow'), tenantId }
      this.made.push(followUp)
      return c.json(followUp)
    })
    return app
  }
}

/** The asking person's company, if it has the app and they hold the permission. */
function companyOf(c: Context<Env>, permission: string): string {
  const { tenant } = asking(c)
  if (!tenant.apps.includes('follow')) throw refusal(403, 'forbidden')
  need(c, permission)
  return tenant.id
}
