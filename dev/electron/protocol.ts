import { addScheme, toBrowser, toHost } from './address'

type Handler = Parameters<Electron.Protocol['handle']>[1]
const handlers = new Map<string, Handler>()

export const protocol = {
  registerSchemesAsPrivileged(schemes) {
    for (const { scheme } of schemes) addScheme(scheme)
  },
  handle(scheme, handler) {
    handlers.set(scheme, handler)
  },
} satisfies Pick<Electron.Protocol, 'registerSchemesAsPrivileged' | 'handle'>

interface Answer {
  responseCode: number
  responseHeaders: { name: string; value: string }[]
  body: string
}

/** The host's answer to a request of Chromium's, its addresses turned into those Chromium knows. */
export async function answer(browserAddress: string, method: string): Promise<Answer> {
  const address = toHost(browserAddress)
  const handler = handlers.get(new URL(address).protocol.slice(0, -1))
  if (!handler) throw new Error(`Nobody serves ${address}`)
  const response = await handler(new Request(address, { method }))
  const bytes = Buffer.from(await response.arrayBuffer())
  const isPage = response.headers.get('content-type')?.startsWith('text/html')
  const body = isPage ? Buffer.from(toBrowser(bytes.toString())) : bytes
  return {
    responseCode: response.status,
    responseHeaders: [...response.headers].map(([name, value]) => ({ name, value: toBrowser(value) })),
    body: body.toString('base64'),
  }
}
