import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { meetingsEndpoints } from '@velto/api-client/endpoints/meetings/index'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { app, Menu, type MenuItemConstructorOptions, shell } from 'electron'
import { endSession } from '../session/session'
import { listCompaniesForSwitch } from '../sign-in/company-switch'
import { host, locale, signedIn, storage, words } from '../state/host'
import { installFromMenu } from '../updates/updater'
import { showTooltip } from '../window/unread'
import { openRoute, showWindow } from '../window/window'
import { setStartWithWindows } from './login-item'
import { type TrayAction, type TrayItem, type TrayMeeting, trayMeetingsFrom, trayPlan } from './menu'

/** Formatting the first time of day stalls the host for some 40 ms. In its first moments it has the page to serve. */
const afterStart = pause(2000, null, { ref: false })

let trayMeetings: TrayMeeting[] | null = null

/** Rebuilds the tray's menu and tooltip from the host's state. */
export function refreshTray(): void {
  if (!host.tray) return
  const plan = trayPlan({
    words: words(),
    locale: locale(),
    signedIn: signedIn(),
    packaged: app.isPackaged,
    startWithWindows: storage.settings.value.startWithWindows,
    meetings: trayMeetings,
    now: Date.now(),
    updateVersion: host.updateVersion,
  })
  host.tray.setContextMenu(Menu.buildFromTemplate(plan.map(menuOf)))
  showTooltip()
}

export async function refreshMeetings(): Promise<void> {
  const transport = host.companyTransport
  if (!transport) return
  const known = await meetingsEndpoints(transport)
    .meetings.upcoming({ days: 1, pageSize: 25, live: true })
    .then(trayMeetingsFrom, ignoreFailure('load the tray meetings'))
  await afterStart
  // Ignore the result if the company changed meanwhile.
  if (transport !== host.companyTransport) return
  trayMeetings = known ?? null
  refreshTray()
}

export function forgetMeetings(): void {
  trayMeetings = null
}

function menuOf(entry: TrayItem): MenuItemConstructorOptions {
  if (entry.type === 'separator') return { type: 'separator' }
  const { label, enabled } = entry
  if (entry.type === 'submenu') return { label, enabled, submenu: entry.items.map(menuOf) }
  const { action, checked } = entry
  return {
    label,
    enabled,
    ...(checked !== undefined && { type: 'checkbox', checked }),
    click: () => void runTrayAction(action).catch(ignoreFailure(`tray action ${action.kind}`)),
  }
}

/** Failures are not shown: the menu has closed by then. */
async function runTrayAction(action: TrayAction): Promise<unknown> {
  switch (action.kind) {
    case 'open':
      return showWindow()
    case 'meeting':
      return openRoute(`/app/meetings/upcoming/${action.id}`)
    case 'upcoming':
      return openRoute('/app/meetings/upcoming')
    case 'update':
      return installFromMenu()
    case 'startWithWindows':
      return setStartWithWindows(!storage.settings.value.startWithWindows)
    case 'switchCompany':
      return listCompaniesForSwitch()
    case 'signOut':
      return endSession(null).finally(showWindow)
    case 'notices':
      return shell.openPath(join(process.resourcesPath, 'third-party-notices.txt'))
    case 'quit':
      // A second quit would not wait for what is still being sent.
      return host.quitting || app.quit()
  }
}
