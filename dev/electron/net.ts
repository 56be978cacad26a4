import { httpsAnswerer } from './options'
import { session } from './session'

/** As Chromium's disk cache does, it keeps an answer with a `max-age` by its address, whoever asked. */
const cache = new Map<string, Response>()

export const net = {
  async fetch(input, init) {
    const request = new Request(input, init)
    const usesCache = request.method === 'GET' && request.cache !== 'no-store'
    const kept = usesCache ? cache.get(request.url) : undefined
    if (kept) return kept.clone()
    const response = await withCheckedHeaders(await send(request, init))
    if (usesCache && /max-age=[1-9]/.test(response.headers.get('cache-control') ?? '')) {
      cache.set(request.url, response.clone())
    }
    return response
  },
} satisfies Pick<Electron.Net, 'fetch'>

/** With an answerer, https requests go there as plain http, and `X-Forwarded-Host` names the host that was meant. */
function send(request: Request, init: RequestInit | undefined): Promise<Response> {
  const url = new URL(request.url)
  // The caller's own signal: that of a copied request stops following it once the copy is garbage-collected.
  const signal = init?.signal
  if (!httpsAnswerer || url.protocol !== 'https:') return fetch(request, { signal })
  const { method, headers, redirect } = request
  headers.set('X-Forwarded-Host', url.host)
  const options = { method, headers, redirect, body: init?.body ?? request.body, duplex: 'half', signal }
  return fetch(httpsAnswerer + url.pathname + url.search, options)
}

/** Electron copies status and headers, read as UTF-8, in a listener: an odd one throws there, and the fetch hangs. */
async function withCheckedHeaders(response: Response): Promise<Response> {
  const { body, status: statusCode, statusText } = response
  const decoded = [...response.headers].map(([name, value]) => [name, [Buffer.from(value, 'latin1').toString()]])
  const { responseHeaders, statusLine } = await session.defaultSession.webRequest.headersReceived({
    responseHeaders: Object.fromEntries(decoded),
    statusCode,
    statusLine: `HTTP/1.1 ${statusCode} ${statusText}`,
  })
  const headers = Object.entries(responseHeaders).map(([name, values]): [string, string] => [name, String(values)])
  const [, status, ...reason] = statusLine.split(' ')
  const init = { status: Number(status), statusText: reason.join(' '), headers }
  return new Promise(resolve => process.nextTick(() => resolve(new Response(body, init))))
}
