import type { AddressInfo } from 'node:net'
import { serve, type ServerType } from '@hono/node-server'
import { Hono } from 'hono'
import type { Env, Services } from './area'
import { type Areas, createAreas } from './areas'
import { authRoutes } from './auth'
import { Clock, type Time } from './clock'
import { Faults } from './faults'
import { guardTokens } from './hosts'
import { Platform } from './platform'
import { Sessions } from './sessions'
import { Updates } from './updates'

/** Requests that carry no access token: signing in, and renewing. */
const ANONYMOUS =
  /^\/api\/v1\/auth\/(login|refresh|portal\/|mfa\/verify|mfa\/email\/send|mfa\/sms\/send|desktop\/session|pc\/ticket)/

export interface SampleCompany extends Areas {
  origin: string
  /** Answers without the network, for tests in simulated time. */
  answer(request: Request): Response | Promise<Response>
  clock: Clock
  sessions: Sessions
  faults: Faults
  platform: Platform
  updates: Updates
  /** Every request that arrived, as "METHOD /path". */
  requests: string[]
  /** Requests that the client must never make: to an unknown path, or with a token of another company. */
  strays: string[]
  /** Rejects if there were strays. */
  close(): Promise<void>
}

/** `now` sets the clock before the sample data is placed around it. */
export async function startCompany({ now }: { now?: Time } = {}): Promise<SampleCompany> {
  const clock = new Clock()
  if (now !== undefined) clock.set(now)
  let ids = 0
  const nextId: Services['nextId'] = prefix => `${prefix}${++ids}`
  const platform = new Platform(nextId)
  const areas = createAreas({ clock, nextId, notify: platform.notify })
  const sessions = new Sessions(clock)
  const faults = new Faults()
  const updates = new Updates()
  const requests: string[] = []
  const strays: string[] = []
  const app = new Hono<Env>()

  app.use(async (c, next) => {
    requests.push(`${c.req.method} ${c.req.path.replace(/^\/api\/v1/, '')}`)
    await next()
  })
  app.use(guardTokens(sessions, strays))
  app.use(faults.middleware)
  app.use('/api/v1/*', async (c, next) => {
    if (!ANONYMOUS.test(c.req.path)) {
      const session = sessions.of(c.req.header('Authorization'))
      if (!session) return c.json({ code: 'unauthorized', message: 'Sign in again' }, 401)
      if (session.ended) return c.json({ code: 'unauthorized', fieldErrors: { session: ['ended'] } }, 401)
      c.set('session', session)
    }
    return next()
  })

  app.route('/api/v1/auth', authRoutes(sessions))
  for (const area of [platform, ...Object.values(areas)]) app.route('/api/v1', area.routes())
  app.route('/', updates.routes())
  app.get('/config.json', c => c.json({ callIceServers: areas.calls.iceServers }))

  // Asked by a browser that opens the company's own address, not by the client.
  app.get('/favicon.ico', c => c.body(null, 204))

  app.notFound(c => {
    strays.push(`${c.req.method} ${c.req.path}`)
    return c.json({ code: 'not_found', message: 'The sample company does not know this request' }, 404)
  })

  const server = await new Promise<ServerType>(resolve => {
    const started = serve({ fetch: app.fetch, port: 0, hostname: '127.0.0.1' }, () => resolve(started))
  })
  return {
    ...areas,
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    answer: request => app.fetch(request),
    clock,
    sessions,
    faults,
    platform,
    updates,
    requests,
    strays,
    async close() {
      await new Promise(resolve => {
        server.close(resolve)
        if ('closeAllConnections' in server) server.closeAllConnections()
      })
      if (strays.length > 0) throw new Error(`Requests that must never be made: ${strays.join(', ')}`)
    },
  }
}
