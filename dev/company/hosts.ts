import type { Context, MiddlewareHandler } from 'hono'
import type { Tenant } from './people'
import type { Sessions } from './sessions'

/** The platform's base domain, as the client is built with. */
export const BASE_DOMAIN = 'veltosuite.example'

export const hostOf = (tenant: Tenant): string => `${tenant.slug}.${BASE_DOMAIN}`

/** The host that the client meant. Unknown under `npm start`, where the program sends everything to one origin. */
export const hostMeant = (c: Context): string | undefined => c.req.header('X-Forwarded-Host')

/** Refuses and records an access token, refresh token or ticket at any host but that of its own company. */
export const guardTokens =
  (sessions: Sessions, strays: string[]): MiddlewareHandler =>
  async (c, next) => {
    const host = hostMeant(c)
    if (host === undefined) return next()
    for (const token of await tokensIn(c)) {
      const issuer = sessions.issuerOf(token)
      if (!issuer || hostOf(issuer) === host) continue
      strays.push(`${c.req.method} ${c.req.path} at ${host} with a token of ${issuer.name}`)
      return c.json({ code: 'unauthorized', message: 'Sign in again' }, 401)
    }
    return next()
  }

async function tokensIn(c: Context): Promise<string[]> {
  const mayHoldOne = c.req.method === 'POST' && c.req.path.startsWith('/api/v1/auth/')
  const body = mayHoldOne ? await c.req.json<Record<string, string> | null>().catch(() => null) : null
  const bearer = c.req.header('Authorization')?.replace('Bearer ', '')
  return [bearer, body?.refreshToken, body?.ticket].filter(token => token !== undefined)
}
