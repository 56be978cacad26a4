import { app } from 'electron'
import { storage } from '../state/host'
import { push } from '../state/page-state'
import { PRODUCT } from '../base/launch'

/** Makes Windows start the program at sign-in, or not, as the settings say. */
export function applyLoginItem(): void {
  if (!app.isPackaged) return
  app.setLoginItemSettings({
    openAtLogin: storage.settings.value.startWithWindows,
    path: process.execPath,
    args: ['--hidden'],
    name: PRODUCT,
  })
}

export async function setStartWithWindows(on: boolean): Promise<void> {
  await storage.settings.update(settings => ({ ...settings, startWithWindows: on }))
  applyLoginItem()
  push()
}
