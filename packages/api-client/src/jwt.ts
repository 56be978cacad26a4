import { parseRecord } from './json'

type Claims = Record<string, unknown>

/** Each request reads the same token several times. */
let latest: { token: string; claims: Claims } | undefined

/** The claims of a token, unchecked: only the server can tell whether it is genuine. Opaque tokens have none. */
export function jwtClaims(token: string | null | undefined): Claims {
  if (token == null) return {}
  if (latest?.token !== token) latest = { token, claims: readClaims(token) }
  return latest.claims
}

function readClaims(token: string): Claims {
  const parts = token.split('.')
  if (parts.length !== 3) return {}
  try {
    const base64 = parts[1]!.replaceAll('-', '+').replaceAll('_', '/')
    const binary = atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '='))
    return parseRecord(new TextDecoder().decode(Uint8Array.from(binary, char => char.charCodeAt(0))))
  } catch {
    return {}
  }
}

/** From issue to expiry, both by the server's clock. */
export function jwtLifetimeMs(token: string): number | undefined {
  const { exp, iat } = jwtClaims(token)
  if (typeof exp !== 'number' || typeof iat !== 'number' || exp <= iat) return undefined
  return (exp - iat) * 1000
}

export function jwtSubject(token: string | null | undefined): string | undefined {
  const { sub } = jwtClaims(token)
  return typeof sub === 'string' && sub !== '' ? sub : undefined
}
