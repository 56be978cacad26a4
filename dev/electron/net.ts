import { httpsAnswerer } from './options'

/** With an answerer, https requests go there as plain http, and `X-Forwarded-Host` names the host that was meant. */
export const net = {
  fetch(input, init) {
    if (!httpsAnswerer) return fetch(input, init)
    const request = new Request(input, init)
    const url = new URL(request.url)
    if (url.protocol !== 'https:') return fetch(request, { signal: init?.signal })
    const { method, headers, redirect } = request
    headers.set('X-Forwarded-Host', url.host)
    // The caller's own signal: that of a copied request stops following it once the copy is garbage-collected.
    const options = {
      method,
      headers,
      redirect,
      body: init?.body ?? request.body,
      duplex: 'half',
      signal: init?.signal,
    }
    return fetch(httpsAnswerer + url.pathname + url.search, options)
  },
} satisfies Pick<Electron.Net, 'fetch'>
