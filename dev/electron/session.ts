import { protocol } from './protocol'
import type { WebContents } from './web-contents'
import type { WebFrame } from './web-frame'

type RequestHandler = Parameters<Electron.Session['setPermissionRequestHandler']>[0]
type CheckHandler = Parameters<Electron.Session['setPermissionCheckHandler']>[0]
type DisplayHandler = Parameters<Electron.Session['setDisplayMediaRequestHandler']>[0]

type Used =
  | 'setDevicePermissionHandler'
  | 'setDisplayMediaRequestHandler'
  | 'setPermissionCheckHandler'
  | 'setPermissionRequestHandler'

/** What a page's call to `getDisplayMedia` asks for. */
export interface DisplayWish {
  videoRequested: boolean
  audioRequested: boolean
}

export class Session implements Pick<Electron.Session, Used> {
  readonly protocol = protocol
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

  /** As Electron does, grants what no handler decides. */
  mayUseMedia(contents: WebContents, frame: WebFrame, mediaTypes: ('audio' | 'video')[]): Promise<boolean> {
    const handler = this.requestHandler
    if (!handler) return Promise.resolve(true)
    const details = {
      mediaTypes,
      requestingUrl: frame.url,
      isMainFrame: frame === contents.mainFrame,
      securityOrigin: frame.origin,
    }
    return new Promise(resolve => handler(asElectron(contents), 'media', resolve, details))
  }

  mayShareScreen(frame: WebFrame, wish: DisplayWish): Promise<boolean> {
    const handler = this.displayHandler
    if (!handler) return Promise.resolve(false)
    const request = { ...wish, frame, securityOrigin: frame.origin, userGesture: true }
    return new Promise(resolve => {
      handler(request as unknown as Electron.DisplayMediaRequestHandlerHandlerRequest, streams =>
        resolve(Boolean(streams?.video)),
      )
    })
  }

  checks(
    contents: WebContents,
    permission: CheckedPermission,
    address: string,
    mediaType?: 'audio' | 'video',
  ): boolean {
    if (!this.checkHandler) return true
    const origin = `${new URL(address).protocol}//${new URL(address).host}/`
    const details = { isMainFrame: true, requestingUrl: address, securityOrigin: origin, mediaType }
    return this.checkHandler(asElectron(contents), permission, origin, details)
  }
}

type CheckedPermission = Parameters<NonNullable<CheckHandler>>[1]

const asElectron = (contents: WebContents): Electron.WebContents => contents as unknown as Electron.WebContents

export const session = { defaultSession: new Session() }
