import { app } from 'electron'
import { storage } from '../state/host'
import { push } from '../state/page-state'

/** The value's name in the registry, under which the uninstaller deletes it. */
const LOGIN_ITEM_NAME = 'Velto Parlo'

/** Quoted, because Electron reads it as a command line: it would end at the first space and match no entry. */
const PROGRAM = `"${process.execPath}"`

/** Makes Windows start the program at sign-in, or not, as the settings say. */
export function applyLoginItem({ evenIfDisabled = false } = {}): void {
  if (!app.isPackaged) return
  const { launchItems } = app.getLoginItemSettings({ path: PROGRAM })
  const disabledInTaskManager = launchItems.some(({ name, enabled }) => name === LOGIN_ITEM_NAME && !enabled)
  app.setLoginItemSettings({
    openAtLogin: storage.settings.value.startWithWindows,
    enabled: evenIfDisabled || !disabledInTaskManager,
    path: PROGRAM,
    args: ['--hidden'],
    name: LOGIN_ITEM_NAME,
  })
}

export async function setStartWithWindows(on: boolean): Promise<void> {
  await storage.settings.update(settings => ({ ...settings, startWithWindows: on }))
  applyLoginItem({ evenIfDisabled: true })
  push()
}
