import { useNetworkFetch } from '@velto/desktop-shared/net-guard'
import { net, session } from 'electron'

const BEYOND_LATIN_1 = /[\u0100-\u{10ffff}]/u

/** Sends every request through Chromium's network stack, which knows the PC's proxies and certificates. */
export function connectNetwork(): void {
  // oxlint-disable-next-line react/rules-of-hooks -- no hook, only a name like one
  useNetworkFetch((input, init) => net.fetch(input instanceof URL ? input.href : input, init))

  // `net.fetch` throws outside its promise, which then never settles, on a header such as a raw Arabic file name.
  session.defaultSession.webRequest.onHeadersReceived({ urls: ['*://*/*'] }, ({ responseHeaders = {} }, answer) => {
    const all = Object.entries(responseHeaders)
    const safe = all.filter(([, values]) => !BEYOND_LATIN_1.test(values.join()))
    answer(safe.length === all.length ? {} : { responseHeaders: Object.fromEntries(safe) })
  })
}
