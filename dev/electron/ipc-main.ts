import { EventEmitter } from 'node:events'
import type { HostMessage, PageMessage } from './page/preload-world'
import type { WebContents } from './web-contents'
import type { WebFrame } from './web-frame'

type Handler = Parameters<Electron.IpcMain['handle']>[1]

class IpcMain extends EventEmitter implements Pick<Electron.IpcMain, 'handle'> {
  /** Named as in Electron, for tests. */
  readonly _invokeHandlers = new Map<string, Handler>()

  handle(channel: string, handler: Handler): void {
    if (this._invokeHandlers.has(channel)) throw new Error(`Attempted to register a second handler for '${channel}'`)
    this._invokeHandlers.set(channel, handler)
  }

  /** Gives the answer to a call; a one-way message has none. */
  async receive(sender: WebContents, senderFrame: WebFrame, message: PageMessage): Promise<HostMessage | null> {
    const { id, channel, args } = message
    const event = { sender, senderFrame, processId: senderFrame.processId, frameId: senderFrame.routingId }
    if (id === undefined) {
      this.emit(channel, event, ...args)
      return null
    }
    try {
      const handler = this._invokeHandlers.get(channel)
      if (!handler) throw new Error(`No handler registered for '${channel}'`)
      return { id, value: await handler(event as unknown as Electron.IpcMainInvokeEvent, ...args) }
    } catch (error) {
      return { id, error: `Error invoking remote method '${channel}': ${String(error)}` }
    }
  }
}

export const ipcMain = new IpcMain()
