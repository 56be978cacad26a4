import type { AddressInfo } from 'node:net'
import { serve, type ServerType } from '@hono/node-server'
import { Hono } from 'hono'
import { authRoutes } from './auth'
import { TeamChat } from './chat'
import { Faults } from './faults'
import { Platform } from './platform'
import { Sessions, type Session } from './sessions'
import { Updates } from './updates'

/** Calls that carry no token: signing in, and renewing. */
const ANONYMOUS =
  /^\/api\/v1\/auth\/(login|refresh|portal\/|mfa\/verify|mfa\/email\/send|mfa\/sms\/send|desktop\/session|pc\/ticket)/

export interface SampleCompany {
  origin: string
  sessions: Sessions
  faults: Faults
  platform: Platform
  chat: TeamChat
  updates: Updates
  /** Every call that arrived, as "METHOD /path". */
  calls: string[]
  /** Calls that no part of the company knows: the client must never make them. */
  strays: string[]
  close(): Promise<void>
}

export async function startCompany(port = 0): Promise<SampleCompany> {
  const sessions = new Sessions()
  const faults = new Faults()
  const platform = new Platform()
  const chat = new TeamChat()
  const updates = new Updates()
  const calls: string[] = []
  const strays: string[] = []
  const app = new Hono<{ Variables: { session: Session } }>()

  app.use(async (c, next) => {
    calls.push(`${c.req.method} ${c.req.path.replace(/^\/api\/v1/, '')}`)
    await next()
  })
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
  app.route('/api/v1', platform.routes())
  app.route('/api/v1', chat.routes(platform.meetings))
  app.route('/', updates.routes())
  app.get('/config.json', c => c.json({ callIceServers: [{ urls: ['stun:stun.veltosuite.example:3478'] }] }))

  // Asked by a browser that opens the company's own address, not by the client.
  app.get('/favicon.ico', c => c.body(null, 204))

  app.notFound(c => {
    strays.push(`${c.req.method} ${c.req.path}`)
    return c.json({ code: 'not_found', message: 'The sample company does not know this call' }, 404)
  })

  const server = await new Promise<ServerType>(resolve => {
    const started = serve({ fetch: app.fetch, port, hostname: '127.0.0.1' }, () => resolve(started))
  })
  return {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    sessions,
    faults,
    platform,
    chat,
    updates,
    calls,
    strays,
    close: () =>
      new Promise(resolve => {
        server.close(() => resolve())
        if ('closeAllConnections' in server) server.closeAllConnections()
      }),
  }
}
