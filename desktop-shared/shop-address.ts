import { RESERVED_SLUGS, SLUG_MAX_LENGTH, SLUG_MIN_LENGTH } from '@velto/core'

/**
 * The platform's domain; a company on it answers at <slug>.<domain>. This default can't be registered. A production
 * build must set the real one: a made-up domain would send people's passwords to whoever owns it.
 */
export const PLATFORM_BASE_DOMAIN = 'veltosuite.example'

export type ShopAddress =
  | { ok: true; address: { host: string } }
  | { ok: false; problem: 'empty' | 'not_https' | 'malformed' | 'invalid_slug' }

/** Room for a pasted link. Parsing takes quadratic time on some inputs. */
const MAX_TYPED = 2048
const LABEL = /^[a-z0-9](?:[a-z0-9-]*[a-z0-9])?$/
const SCHEME = /^([a-z][a-z0-9+.-]*):\/\//i
/** A lone number, which a URL parser would read as an IPv4 address. */
const NUMBER = /^(\d+|0x[\da-f]*)(?=\.?(?:[:/?#]|$))/i
/** An e-mail address. Its host is a mail provider, which would get the person's password. */
const EMAIL = /^[/\\]*[^/\\?#]*@/

export function slugIsUsable(slug: string): boolean {
  return (
    slug.length >= SLUG_MIN_LENGTH &&
    slug.length <= SLUG_MAX_LENGTH &&
    LABEL.test(slug) &&
    !RESERVED_SLUGS.includes(slug)
  )
}

/** The host of the company whose name or web address a person typed. */
export function parseShopAddress(input: string, baseDomain = PLATFORM_BASE_DOMAIN): ShopAddress {
  const typed = input.trim()
  if (!typed) return { ok: false, problem: 'empty' }
  if (typed.length > MAX_TYPED) return { ok: false, problem: 'malformed' }
  const scheme = SCHEME.exec(typed)
  if (scheme && scheme[1]?.toLowerCase() !== 'https') return { ok: false, problem: 'not_https' }
  if (!scheme && EMAIL.test(typed)) return { ok: false, problem: 'malformed' }
  const address = `https://${typed.replace(SCHEME, '').replace(NUMBER, `$1.${baseDomain}`)}`
  if (!URL.canParse(address)) return { ok: false, problem: 'malformed' }

  const { hostname, port } = new URL(address)
  const name = hostname.replace(/\.+$/, '')
  const labels = name.split('.')
  if (!labels.every(label => LABEL.test(label))) return { ok: false, problem: 'malformed' }

  const host = labels.length === 1 ? `${name}.${baseDomain}` : name
  const slug = host.endsWith(`.${baseDomain}`) ? host.slice(0, -baseDomain.length - 1) : null
  // Deeper names under the platform's domain are a company's own, like any name elsewhere.
  if (slug !== null && !slug.includes('.') && !slugIsUsable(slug)) return { ok: false, problem: 'invalid_slug' }
  return { ok: true, address: { host: port ? `${host}:${port}` : host } }
}
