import { setImmediate as nextTurn } from 'node:timers/promises'
import { useNetworkFetch } from '@velto/desktop-shared/net-guard'
import { net, session, type Session } from 'electron'
import { PART_BYTES } from '../../shared/wire'

const BEYOND_LATIN_1 = /[\u0100-\u{10ffff}]/u
/** Read marks, a call's frequent traffic, and the sign-in, whose cookies the default session keeps. */
const MAY_ARRIVE_TWICE = /\/(?:poll|presented|read|signal|state)$|\/auth\//

/** Sends every request through Chromium's network stack, which knows the PC's proxies and certificates. */
export function connectNetwork(): void {
  // oxlint-disable-next-line react/rules-of-hooks -- no hook, only a name like one
  useNetworkFetch((input, init) => {
    const url = input instanceof Request ? input.url : String(input)
    const isRead = (init?.method ?? 'GET') === 'GET'
    return isRead || MAY_ARRIVE_TWICE.test(url) ? net.fetch(url, init) : fetchOnce(url, init)
  })
  dropOddHeaders(session.defaultSession)
}

/** `net.fetch` throws outside its promise, which then never settles, on a header such as a raw Arabic file name. */
function dropOddHeaders({ webRequest }: Session): void {
  webRequest.onHeadersReceived({ urls: ['*://*/*'] }, ({ responseHeaders = {} }, answer) => {
    const all = Object.entries(responseHeaders)
    const safe = all.filter(([, values]) => !BEYOND_LATIN_1.test(values.join()))
    answer(safe.length === all.length ? {} : { responseHeaders: Object.fromEntries(safe) })
  })
}

/** Sessions without a connection. */
const unused: Session[] = []
let count = 0

function newSession(): Session {
  const made = session.fromPartition(`write-${++count}`, { cache: false })
  dropOddHeaders(made)
  return made
}

/**
 * Chromium repeats a request by itself when its connection breaks before the answer, unless the connection was new: a
 * message would stand there twice. So each write gets a new one, in a session that it has to itself.
 */
async function fetchOnce(url: string, init: RequestInit = {}): Promise<Response> {
  const sent = init.body instanceof Blob ? await inOnePiece(init, init.body) : init
  const own = unused.pop() ?? newSession()
  const response = own.fetch(url, sent)
  const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>()
  void response
    .then(({ body }) => body?.pipeTo(writable))
    .catch(() => {})
    .then(() => own.closeAllConnections())
    .then(() => unused.push(own))
  const { body, status, headers } = await response
  return new Response(body && readable, { status, headers })
}

/** `net.fetch` takes a file in small pieces and copies them again and again, while the host stands still. */
async function inOnePiece(init: RequestInit, file: Blob): Promise<RequestInit> {
  const bytes = new Uint8Array(file.size)
  for (let at = 0; at < file.size; at += PART_BYTES) {
    bytes.set(new Uint8Array(await file.slice(at, at + PART_BYTES).arrayBuffer()), at)
    await nextTurn()
  }
  const headers = new Headers(init.headers)
  if (file.type) headers.set('Content-Type', file.type)
  const body = new ReadableStream({
    start(piece) {
      piece.enqueue(bytes)
      piece.close()
    },
  })
  return { ...init, headers, body, duplex: 'half' }
}
