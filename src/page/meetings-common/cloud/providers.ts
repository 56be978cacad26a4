import type { CloudProvider } from '@velto/api-client'

const PUBLIC_SITE = 'https://veltosuite.example'

export const PROVIDER_NAMES: Record<CloudProvider, string> = { microsoft: 'Microsoft', google: 'Google' }

const AUTHORIZE_ORIGINS: Record<CloudProvider, string> = {
  microsoft: 'https://login.microsoftonline.com',
  google: 'https://accounts.google.com',
}

/** A person types their password at this address, so it must be the provider's own. */
export const isAuthorizeUrl = (provider: CloudProvider, address: string): boolean =>
  URL.parse(address)?.origin === AUTHORIZE_ORIGINS[provider]

export const cloudPartKey = (provider: CloudProvider, part: string, leaf: 'label' | 'description') =>
  `cloud.${provider}.part.${part}.${leaf}`

export const googlePrivacyUrl = (locale: string): string =>
  `${PUBLIC_SITE}${locale === 'en' ? '' : `/${locale}`}/privacy#google`
