import { centralHostOf } from '@velto/desktop-shared/central'
import { PLATFORM_BASE_DOMAIN } from '@velto/desktop-shared/shop-address'

// Hosts that are fixed at build time.

/** Where people sign in with their e-mail address, whatever their company. */
export const CENTRAL_HOST = centralHostOf(`portal.${PLATFORM_BASE_DOMAIN}`)

export const DOWNLOADS_ORIGIN = `https://${PLATFORM_BASE_DOMAIN}`
