/** What Windows knows the program by: its toasts, its taskbar button and its uninstall entry. */
export const APP_ID = 'com.veltogroup.parlo'

/** The URL scheme that the page is served from. */
export const SCHEME = 'velto-parlo'

/** The origin of an address on this PC, or null for any other. */
export function loopbackOrigin(address: string | undefined): string | null {
  if (!address || !URL.canParse(address)) return null
  const { protocol, hostname, origin } = new URL(address)
  const local = hostname === '127.0.0.1' || hostname === 'localhost' || hostname.endsWith('.localhost')
  return local && (protocol === 'http:' || protocol === 'https:') ? origin : null
}

/** The machine's name, reduced to what is safe in a request header. */
export const plainPcName = (hostname: string): string => hostname.replace(/[^A-Za-z0-9._-]/g, '').slice(0, 40) || 'PC'
