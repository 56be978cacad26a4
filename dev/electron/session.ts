import { EventEmitter } from 'node:events'
import type { Permission, Question, Verdict } from './permissions'
import { protocol } from './protocol'
import type { WebContents } from './web-contents'
import type { WebFrame } from './web-frame'
import { WebRequest } from './web-request'

type RequestHandler = Parameters<Electron.Session['setPermissionRequestHandler']>[0]
type CheckHandler = Parameters<Electron.Session['setPermissionCheckHandler']>[0]
type DisplayHandler = Parameters<Electron.Session['setDisplayMediaRequestHandler']>[0]

type Used =
  | 'setDevicePermissionHandler'
  | 'setDisplayMediaRequestHandler'
  | 'setPermissionCheckHandler'
  | 'setPermissionRequestHandler'

export class Session extends EventEmitter implements Pick<Electron.Session, Used> {
  readonly protocol = protocol
  readonly webRequest = new WebRequest()
  /** None are ever kept. */
  readonly cookies = { get: async () => [] }
  private requestHandler: RequestHandler = null
  private checkHandler: CheckHandler = null
  private displayHandler: DisplayHandler = null

  setPermissionRequestHandler(handler: RequestHandler): void {
    this.requestHandler = handler
  }

  setPermissionCheckHandler(handler: CheckHandler): void {
    this.checkHandler = handler
  }

  setDisplayMediaRequestHandler(handler: DisplayHandler): void {
    this.displayHandler = handler
  }

  /** Chromium is never told to offer a device, so there is nothing to ask. */
  setDevicePermissionHandler(): void {}

  decide(contents: WebContents, frame: WebFrame, question: Question): Promise<Verdict> {
    switch (question.handler) {
      case 'request':
        return this.request(contents, frame, question)
      case 'check':
        return Promise.resolve(this.checks(contents, question.permission, frame.url))
      case 'display':
        return this.mayShareScreen(frame, question)
    }
  }

  /** As Electron does, grants what no handler decides. */
  private request(
    contents: WebContents,
    frame: WebFrame,
    { permission, mediaTypes }: Asked<'request'>,
  ): Promise<boolean> {
    const handler = this.requestHandler
    if (!handler) return Promise.resolve(true)
    const details = {
      ...(mediaTypes && { mediaTypes, securityOrigin: frame.origin }),
      requestingUrl: frame.url,
      isMainFrame: frame === contents.mainFrame,
    }
    return new Promise(resolve => handler(asElectron(contents), permission, resolve, details))
  }

  private mayShareScreen(frame: WebFrame, { videoRequested, audioRequested }: Asked<'display'>): Promise<Verdict> {
    const handler = this.displayHandler
    if (!handler) return Promise.resolve(false)
    const request = { videoRequested, audioRequested, frame, securityOrigin: frame.origin, userGesture: true }
    return new Promise(resolve => {
      handler(request as unknown as Electron.DisplayMediaRequestHandlerHandlerRequest, streams => {
        resolve(Boolean(streams?.video) && { audio: Boolean(streams?.audio) })
        if (streams && !streams.video) throw new TypeError('Video was requested, but no video stream was provided')
      })
    })
  }

  checks(contents: WebContents, permission: Permission, address: string, mediaType?: 'audio' | 'video'): boolean {
    if (!this.checkHandler) return true
    const origin = `${new URL(address).protocol}//${new URL(address).host}/`
    const details = { isMainFrame: true, requestingUrl: address, securityOrigin: origin, mediaType }
    return this.checkHandler(permission === 'notifications' ? null : asElectron(contents), permission, origin, details)
  }
}

type Asked<Handler> = Extract<Question, { handler: Handler }>

const asElectron = (contents: WebContents): Electron.WebContents => contents as unknown as Electron.WebContents

export const session = { defaultSession: new Session() }
