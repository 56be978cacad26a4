/**
 * What the maker sets for a build. The hosts lie under a domain that can belong to nobody: a build for real
 * use names the platform's own, or people's passwords would go to whoever owns a made-up one.
 */
export const PLATFORM_BASE_DOMAIN = 'veltosuite.example'

/** Where people sign in with their e-mail address, whatever their company. */
export const CENTRAL_HOST = `portal.${PLATFORM_BASE_DOMAIN}`

export const DOWNLOADS_ORIGIN = `https://${PLATFORM_BASE_DOMAIN}`
