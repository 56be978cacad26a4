import { centralHostOf } from '@velto/desktop-shared/central'
import { PLATFORM_BASE_DOMAIN } from '@velto/desktop-shared/shop-address'
import { checkHost } from './untrusted'

// Hosts that are fixed at build time.

/** Where people sign in with their e-mail address, whatever their company. */
export const CENTRAL_HOST = centralHostOf(`portal.${PLATFORM_BASE_DOMAIN}`)

function downloadOrigin(baseDomain: string): string | null {
  const host = checkHost(baseDomain)
  return host && `https://${host}`
}

/** Null in a build whose domain is no host name: such a build never looks for updates. */
export const DOWNLOADS_ORIGIN = downloadOrigin(PLATFORM_BASE_DOMAIN)
