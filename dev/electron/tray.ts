import { EventEmitter } from 'node:events'
import type { Menu } from './menu'
import { recorded } from './recorded'

/** Tests click it with `emit('click')`, and its menu with `menu.items[0].click()`. */
export class Tray extends EventEmitter {
  readonly image: Electron.NativeImage | string
  menu: Menu | null = null
  toolTip = ''

  constructor(image: Electron.NativeImage | string) {
    super()
    this.image = image
    recorded.tray = this
  }

  setContextMenu(menu: Menu | null): void {
    this.menu = menu
  }

  setToolTip(toolTip: string): void {
    this.toolTip = toolTip
  }
}
