import { isPlainObject, parseJson } from './json'

/** The claims of a token, unchecked: only the server can tell whether it is genuine. Opaque tokens have none. */
export function jwtClaims(token: string | null | undefined): Record<string, unknown> {
  const parts = token?.split('.') ?? []
  if (parts.length !== 3) return {}
  try {
    const base64 = parts[1]!.replaceAll('-', '+').replaceAll('_', '/')
    const binary = atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '='))
    const json = parseJson(new TextDecoder().decode(Uint8Array.from(binary, char => char.charCodeAt(0))))
    return json.ok && isPlainObject(json.value) ? json.value : {}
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
