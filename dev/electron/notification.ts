import { EventEmitter } from 'node:events'
import { recorded } from './recorded'

/** Tests click it with `emit('click')`. */
export class Notification extends EventEmitter {
  static readonly isSupported = (): boolean => true
  /** Electron has it on Windows only. */
  static get handleActivation() {
    if (process.platform !== 'win32') return undefined
    return (callback: (details: Electron.ActivationArguments) => void): void =>
      void (recorded.toastActivated = callback)
  }
  readonly title: string
  readonly body: string
  readonly silent: boolean

  constructor({ title = '', body = '', silent = false }: Electron.NotificationConstructorOptions = {}) {
    super()
    this.title = title
    this.body = body
    this.silent = silent
  }

  show(): void {
    recorded.notifications.push(this)
    this.emit('show')
  }
}
