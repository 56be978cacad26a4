// Checks for values from a file, a server or the page, which are `unknown` until validated.

/** The value if it is a string, else the empty string. */
export const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

export const HOST_NAME =
  /^(?=.{1,253}$)[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?(?:\.[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?)+$/

export function checkHost(value: unknown): string | null {
  const host = typeof value === 'string' ? value.trim().toLowerCase() : ''
  return HOST_NAME.test(host) ? host : null
}
