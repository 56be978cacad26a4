import { decode, encode } from './codec'
import { type Callable, Door, type Looks } from './door'

/** From the page: a call has an id, a one-way message has none. */
export interface PageMessage {
  id?: number
  channel: string
  args: unknown[]
}

/** To the page: a pushed message, the answer to a call, or how the window shows the page. */
export type HostMessage =
  | { channel: string; args: unknown[] }
  | { id: number; value: unknown }
  | { id: number; error: string }
  | { looks: Looks }

export const PERMISSION_CHANNEL = '$permission'

interface Scope {
  /** The binding that DevTools gives this world alone. */
  sendToHost?: (text: string) => void
  receiveFromHost?: (text: string, isPacked: boolean) => void
}

const unpack = (text: string): Promise<string> =>
  new Response(
    new Blob([decode(text) as Uint8Array<ArrayBuffer>]).stream().pipeThrough(new DecompressionStream('gzip')),
  ).text()

/** The preload's world: `ipcRenderer` over the binding, `contextBridge` over a `Door`, then the preload itself. */
export function openPreloadWorld(secret: string, preload: (require: (name: string) => unknown) => void): void {
  const scope = globalThis as Scope
  const binding = scope.sendToHost
  if (!binding) return
  const send = (message: PageMessage): void => binding(encode(message))
  const door = new Door('preload', secret)
  const waiting = new Map<number, { resolve(value: unknown): void; reject(error: Error): void }>()
  const listeners = new Map<string, Callable[]>()
  let last = 0

  const invoke = (channel: string, ...args: unknown[]): Promise<unknown> =>
    new Promise((resolve, reject) => {
      const id = ++last
      send({ id, channel, args })
      waiting.set(id, { resolve, reject })
    })

  const ipcRenderer = {
    invoke,
    send: (channel: string, ...args: unknown[]) => send({ channel, args }),
    on(channel: string, listener: Callable) {
      listeners.set(channel, [...(listeners.get(channel) ?? []), listener])
      return ipcRenderer
    },
    removeListener(channel: string, listener: Callable) {
      const rest = listeners.get(channel)?.filter(other => other !== listener)
      listeners.set(channel, rest ?? [])
      return ipcRenderer
    },
  }

  const receive = (text: string): void => {
    const message = decode(text) as HostMessage
    if ('looks' in message) return door.tellLooks(message.looks)
    if ('channel' in message) {
      for (const listener of listeners.get(message.channel) ?? []) listener({ sender: ipcRenderer }, ...message.args)
      return
    }
    const call = waiting.get(message.id)
    waiting.delete(message.id)
    if ('error' in message) call?.reject(new Error(message.error))
    else call?.resolve(message.value)
  }
  // Messages keep their order, also while a large one is being unpacked.
  let lastTurn: Promise<void> | undefined
  scope.receiveFromHost = (text, isPacked) => {
    const before = lastTurn
    if (!isPacked && !before) return receive(text)
    const turn = (isPacked ? unpack(text) : Promise.resolve(text)).then(async plain => {
      await before
      if (lastTurn === turn) lastTurn = undefined
      receive(plain)
    })
    lastTurn = turn
  }

  door.expose('$permissions', {
    ask: (question: unknown) => invoke(PERMISSION_CHANNEL, question),
  })
  // As in Electron, frames inside the page get no preload script; only their permission requests reach the host.
  if (window.top !== window) return
  const contextBridge = { exposeInMainWorld: (name: string, members: object) => door.expose(name, members) }
  preload(name => {
    if (name !== 'electron') throw new Error(`module not found: ${name}`)
    return { ipcRenderer, contextBridge }
  })
}
