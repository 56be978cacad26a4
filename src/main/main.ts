import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { useNetworkFetch } from '@velto/desktop-shared/net-guard'
import { app, nativeImage, net, Tray } from 'electron'
import { CHANNEL } from '../shared/bridge'
import { followSession } from './after-sign-in'
import { firstInstance, iconPath, startedHidden } from './base/launch'
import { enterCompany } from './session/session'
import { host, storage } from './state/host'
import { buildState, onStateChange } from './state/page-state'
import { registerIpc } from './ipc'
import { importLegacyChoices } from './storage/legacy'
import { applyLoginItem } from './tray/login-item'
import { guardPermissions, servePage } from './window/page-session'
import { logSignIn } from './base/sign-in-log'
import { signInFromPc } from './sign-in/silent'
import { refreshTray } from './tray/tray'
import { createWindow, sendToPage, showWindow } from './window/window'

process.on('unhandledRejection', ignoreFailure('unhandled rejection'))

let starting = true
/** Cleared when a second instance starts during startup, so that the window opens visible. */
let hidden = startedHidden

onStateChange(() => sendToPage(CHANNEL.state, buildState()))
// Before the tray: its menu must not be rebuilt with the previous session's meetings.
onStateChange(followSession)
onStateChange(refreshTray)

app.on('second-instance', () => {
  if (starting) hidden = false
  else showWindow()
})

app.on('web-contents-created', (_event, contents) => {
  contents.setWindowOpenHandler(() => ({ action: 'deny' }))
  contents.on('will-attach-webview', event => event.preventDefault())
})

app.on('window-all-closed', () => {
  if (host.quitting) app.quit()
})

app.on('before-quit', () => {
  host.quitting = true
})

let flushed = false
app.on('will-quit', event => {
  if (flushed) return
  event.preventDefault()
  void storage.settled().then(() => {
    flushed = true
    app.quit()
  })
})

async function onAppReady(): Promise<void> {
  if (!firstInstance) return
  // oxlint-disable-next-line react/rules-of-hooks -- no hook, only a name like one
  useNetworkFetch((input, init) => net.fetch(input instanceof URL ? input.href : input, init))
  guardPermissions()
  servePage()
  await loadStorage()
  applyLoginItem()
  const { account } = storage.settings.value
  if (account && storage.hasSession()) enterCompany(account.host)
  registerIpc()
  // Given a path, `Tray` throws where the system can't decode an .ico; `nativeImage` does not.
  host.tray = new Tray(nativeImage.createFromPath(iconPath))
  host.tray.on('click', showWindow)
  createWindow(hidden)
  starting = false
  refreshTray()
  followSession()
  if (!host.companyTransport) void signInFromPc()
}

/** A failed write doesn't stop startup: the values stay in memory and are saved with the next change. */
async function loadStorage(): Promise<void> {
  const writeFailed = (error: unknown) => logSignIn('save-settings', null, error)
  await storage.load(writeFailed)
  await importLegacyChoices(storage.settings, app.getPath('appData')).catch(writeFailed)
}

void app.whenReady().then(onAppReady)
