// Chromium knows none of the host's own schemes. It is shown scheme://host as https://host.scheme, and what it reports
// is translated back, so that neither side notices.

const schemes = new Set<string>()

export const addScheme = (scheme: string): void => {
  schemes.add(scheme)
}

/** The URL patterns that DevTools must intercept for the host to answer. */
export const ownAddresses = (): string[] => [...schemes].map(scheme => `https://*.${scheme}/*`)

export const isOwn = (browserAddress: string): boolean => toHost(browserAddress) !== browserAddress

/** For an address, or a text that holds addresses. */
export function toBrowser(text: string): string {
  let translated = text
  for (const scheme of schemes) {
    translated = translated.replace(new RegExp(`${scheme}://([^/:;?#\\s"']+)`, 'g'), `https://$1.${scheme}`)
  }
  return translated
}

export function toHost(address: string): string {
  let translated = address
  for (const scheme of schemes) {
    translated = translated.replace(new RegExp(`^https://([^/:;?#]+)\\.${scheme}(?=[/?#]|$)`), `${scheme}://$1`)
  }
  return translated
}
