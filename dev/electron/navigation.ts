import { isOwn, ownAddresses, toHost } from './address'
import { cancelable } from './cancelable'
import type { DevTools } from './devtools'
import { answer } from './protocol'
import type { WebContents } from './web-contents'

interface PausedRequest {
  requestId: string
  frameId: string
  resourceType: string
  redirectedRequestId?: string
  request: { url: string; method: string }
}

/** Pauses the requests that the host must answer or may cancel: its own schemes, and every navigation. */
export async function watchRequests(contents: WebContents, devtools: DevTools): Promise<void> {
  devtools.on('Fetch.requestPaused', request => {
    // Fails if the page has closed meanwhile.
    void decide(contents, devtools, request).catch(() => {})
  })
  const documents = { urlPattern: '*', resourceType: 'Document' } as const
  await devtools.send('Fetch.enable', { patterns: [documents, ...ownAddresses().map(urlPattern => ({ urlPattern }))] })
}

async function decide(contents: WebContents, devtools: DevTools, paused: PausedRequest): Promise<void> {
  const { requestId, request } = paused
  if (isCancelled(contents, paused)) {
    await devtools.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' })
  } else if (!isOwn(request.url)) {
    await devtools.send('Fetch.continueRequest', { requestId })
  } else {
    const response = await answer(request.url, request.method).catch(() => null)
    if (response) await devtools.send('Fetch.fulfillRequest', { requestId, ...response })
    else await devtools.send('Fetch.failRequest', { requestId, errorReason: 'Failed' })
  }
}

function isCancelled(contents: WebContents, paused: PausedRequest): boolean {
  const { request, resourceType, frameId, redirectedRequestId } = paused
  const moves = resourceType === 'Document' && frameId === contents.targetId
  if (!moves || request.url === contents.ownMove) return false
  const url = toHost(request.url)
  const event = cancelable({ url, isMainFrame: true, isSameDocument: false, frame: contents.mainFrame })
  contents.emit(redirectedRequestId ? 'will-redirect' : 'will-navigate', event, url)
  return event.defaultPrevented
}
