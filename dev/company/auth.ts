import { randomUUID } from 'node:crypto'
import { Hono, type Context } from 'hono'
import { fail } from './faults'
import { hostMeant, hostOf } from './hosts'
import { CODE, PASSWORD, RECOVERY_CODE, type Person, type Tenant } from './people'
import { personByLogin, tenantById, type Session, type Sessions } from './sessions'

type Fields = Record<string, unknown>

const refuse = (c: Context, status: 401 | 403 | 404 | 422 | 423, code: string, message = code) =>
  c.json({ code, message }, status)

const tenantsOf = (person: Person) => person.tenants.map(tenantById).filter(t => t !== undefined)

const companyOf = (tenant: Tenant) => ({
  tenantId: Number(tenant.id),
  name: tenant.name,
  host: hostOf(tenant),
  canEnter: !tenant.suspended,
})

const issued = ({ person, tenant, accessToken, refreshToken }: Session) => ({
  accessToken,
  refreshToken,
  user: {
    id: Number(person.id),
    email: person.email,
    displayName: person.displayName,
    mustChangePassword: person.mustChangePassword ?? false,
  },
  tenant: { id: Number(tenant.id), name: tenant.name },
})

/** Signing in, in every supported way, and the signed-in person's own record. */
export function authRoutes(sessions: Sessions): Hono {
  const app = new Hono()
  const challenges = new Map<string, Person>()
  const portalTokens = new Map<string, Person>()
  const grants = new Map<string, Session>()
  const preferences = new Map<string, Fields>()

  const ticketFor = (person: Person, tenant: Tenant) => ({
    ticket: sessions.ticket(person, tenant),
    host: hostOf(tenant),
    tenantId: Number(tenant.id),
    name: tenant.name,
  })

  const ticketTo = (c: Context, person: Person, tenantId: string) => {
    const tenant = tenantsOf(person).find(({ id, suspended }) => id === tenantId && !suspended)
    return tenant ? c.json(ticketFor(person, tenant)) : refuse(c, 403, 'not_allowed')
  }

  /** At a company's own address the host says which company; where the host is unknown, the person's first. */
  const enterAtHost = (c: Context, person: Person) => {
    const host = hostMeant(c)
    const tenant = tenantsOf(person).find(own => host === undefined || hostOf(own) === host)
    if (!tenant) return refuse(c, 401, 'invalid_credentials')
    return tenant.suspended ? refuse(c, 423, 'tenant_suspended') : c.json(issued(sessions.open(person, tenant)))
  }

  const challenge = (person: Person) => {
    const challengeToken = `challenge-${randomUUID()}`
    challenges.set(challengeToken, person)
    return challengeToken
  }

  /** The only company at once, a list otherwise. */
  const portalEntry = (person: Person) => {
    const tenants = tenantsOf(person)
    const [only] = tenants
    if (only && tenants.length === 1) return { kind: 'workspace', ticket: ticketFor(person, only) }
    const portalToken = `portal-${randomUUID()}`
    portalTokens.set(portalToken, person)
    return { kind: 'choose', portalToken, workspaces: tenants.map(companyOf) }
  }

  const known = async (c: Context): Promise<Person | Response> => {
    const { email, username, password } = await c.req.json<Record<string, string>>()
    const person = personByLogin(email ?? username ?? '')
    const fault = person?.fault && (await fail(c, person.fault))
    if (fault) return fault
    if (person?.locked) return refuse(c, 423, 'account_locked')
    if (!person || person.pending || password !== PASSWORD) return refuse(c, 401, 'invalid_credentials')
    return person
  }

  const verified = async (c: Context): Promise<Person | Response> => {
    const { challengeToken, code, method } = await c.req.json<Record<string, string>>()
    const person = challenges.get(challengeToken ?? '')
    const right = method === 'recovery' ? RECOVERY_CODE : CODE
    if (!person || code !== right) return refuse(c, 422, 'wrong_code')
    challenges.delete(challengeToken ?? '')
    return person
  }

  app.post('/portal/login', async c => {
    const person = await known(c)
    if (person instanceof Response) return person
    return c.json(person.mfa ? { kind: 'mfa', challengeToken: challenge(person) } : portalEntry(person))
  })

  app.post('/portal/mfa/verify', async c => {
    const person = await verified(c)
    return person instanceof Response ? person : c.json(portalEntry(person))
  })

  app.post('/portal/enter', async c => {
    const { portalToken, tenantId } = await c.req.json<{ portalToken: string; tenantId: string }>()
    const person = portalTokens.get(portalToken)
    return person ? ticketTo(c, person, String(tenantId)) : refuse(c, 403, 'not_allowed')
  })

  for (const path of ['/portal/mfa/email/send', '/mfa/email/send'])
    app.post(path, async c => {
      const { challengeToken } = await c.req.json<{ challengeToken: string }>()
      const person = challenges.get(challengeToken)
      return person ? c.json({ maskedEmail: `${person.email.charAt(0)}•••@aldervane.example` }) : refuse(c, 401, 'gone')
    })

  app.post('/mfa/sms/send', async c => {
    const { challengeToken } = await c.req.json<{ challengeToken: string }>()
    return challenges.has(challengeToken) ? c.json({ maskedPhone: '••• ••• 42' }) : refuse(c, 401, 'gone')
  })

  app.post('/login', async c => {
    const person = await known(c)
    if (person instanceof Response) return person
    if (person.mfa) return c.json({ mfaRequired: true, challengeToken: challenge(person) })
    return enterAtHost(c, person)
  })

  app.post('/mfa/verify', async c => {
    const person = await verified(c)
    if (person instanceof Response) return person
    return enterAtHost(c, person)
  })

  app.post('/desktop/session', async c => {
    const { ticket } = await c.req.json<{ ticket: string }>()
    const session = sessions.redeem(ticket)
    return session ? c.json(issued(session)) : refuse(c, 401, 'ticket_used')
  })

  app.post('/refresh', async c => {
    const { refreshToken } = await c.req.json<{ refreshToken: string }>()
    const session = sessions.renew(refreshToken)
    if (!session) return refuse(c, 401, 'refresh_refused')
    return c.json({ accessToken: session.accessToken, refreshToken: session.refreshToken, expiresAt: '' })
  })

  app.post('/pc/ticket', async c => {
    const { pcToken } = await c.req.json<{ pcToken: string }>()
    const from = grants.get(pcToken)
    return from ? c.json(ticketFor(from.person, from.tenant)) : refuse(c, 401, 'grant_refused')
  })

  app.post('/pc/grant', c => {
    const pcToken = `${randomUUID()}${randomUUID()}`
    grants.set(pcToken, sessionOf(c))
    return c.json({ pcToken })
  })

  app.get('/workspaces', c => c.json(tenantsOf(sessionOf(c).person).map(companyOf)))

  app.post('/workspaces/:id/switch', c => {
    return ticketTo(c, sessionOf(c).person, c.req.param('id'))
  })

  app.post('/logout', c => {
    sessions.close(sessionOf(c))
    return c.body(null, 204)
  })

  app.get('/me', c => c.json(meOf(sessionOf(c), preferences.get(sessionOf(c).person.id))))

  app.patch('/me', async c => {
    const { person } = sessionOf(c)
    preferences.set(person.id, { ...preferences.get(person.id), ...(await c.req.json<Fields>()) })
    return c.json(meOf(sessionOf(c), preferences.get(person.id)))
  })

  return app
}

const sessionOf = (c: Context): Session => c.get('session')

const meOf = ({ person, tenant }: Session, preferences: Fields = {}) => ({
  user: {
    id: person.id,
    email: person.email,
    displayName: person.displayName,
    locale: person.locale ?? null,
    permissions: person.permissions,
    timeZone: person.timeZone ?? tenant.timeZone,
    ...preferences,
  },
  tenant: {
    id: tenant.id,
    name: tenant.name,
    countryCode: tenant.countryCode,
    installedApps: tenant.apps,
    timeZone: tenant.timeZone,
  },
})
