import { httpsAnswerer } from './options'

/** With an answerer, https goes there in plain, and the name of the host that was meant goes along. */
export const net = {
  fetch(input, init) {
    const request = new Request(input, init)
    const url = new URL(request.url)
    if (!httpsAnswerer || url.protocol !== 'https:') return fetch(request)
    const address = new URL(url.pathname + url.search, httpsAnswerer)
    const redirected = new Request(address, request)
    redirected.headers.set('X-Forwarded-Host', url.host)
    return fetch(redirected)
  },
} satisfies Pick<Electron.Net, 'fetch'>
