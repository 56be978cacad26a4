import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { storeEndpoints } from '@velto/api-client/endpoints/store'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { downloadTo, guardedFetch, hashFile } from '@velto/desktop-shared/net-guard'
import { app, Notification } from 'electron'
import type { Result } from '../../shared/bridge'
import { dataDir, iconPath, VERSION } from '../base/launch'
import { DOWNLOADS_ORIGIN } from '../base/origins'
import { fail, OK } from '../base/result'
import { fill } from '../base/texts'
import { host, storage, words } from '../state/host'
import { push } from '../state/page-state'
import { showWindow } from '../window/window'
import {
  ELEVATION_REFUSED,
  elevatedInstallCommand,
  INSTALL_ARGS,
  installedForEveryone,
  offerFrom,
  type UpdateOffer,
  verifyDownload,
} from './offer'

/** A downloaded and verified installer. */
interface ReadyUpdate {
  offer: UpdateOffer
  /** The installer's full path on this PC. */
  file: string
}

const UPDATES_DIR = join(dataDir, 'updates')

let checking = false
let installing = false
let readyUpdate: ReadyUpdate | null = null

export const isInstalling = (): boolean => installing

function setReadyUpdate(update: ReadyUpdate | null): void {
  readyUpdate = update
  host.updateVersion = update?.offer.version ?? null
  push()
}

/** Looks for a newer version, downloads it and offers it. A failure waits for the next check. */
export async function checkForUpdate(): Promise<void> {
  const transport = host.companyTransport
  if (!app.isPackaged || !DOWNLOADS_ORIGIN || !transport || checking || readyUpdate) return
  checking = true
  try {
    const offer = offerFrom(await storeEndpoints(transport).desktopApps(), VERSION)
    if (!offer) return
    // Else every installer that has run would stay.
    await rm(UPDATES_DIR, { recursive: true, force: true }).catch(ignoreFailure('remove the old installers'))
    const file = join(UPDATES_DIR, offer.file)
    const got = await downloadTo(guardedFetch(DOWNLOADS_ORIGIN), DOWNLOADS_ORIGIN + offer.path, file, offer.bytes)
    if (!verifyDownload(offer, got)) return
    setReadyUpdate({ offer, file })
    tell(fill(words()['update.readyTitle'], { version: offer.version }), words()['update.readyBody'])
  } catch (error) {
    ignoreFailure('check for an update')(error)
  } finally {
    checking = false
  }
}

/** Held so that the notification and its click handler are not garbage-collected. */
let notice: Notification | null = null

function tell(title: string, body = ''): void {
  if (!Notification.isSupported()) return
  notice = new Notification({ title, body, icon: iconPath, silent: true })
  notice.on('click', showWindow)
  notice.show()
}

/** Starts the installer and quits, because the installer can't replace a running program. */
export async function installUpdate(): Promise<Result> {
  if (!readyUpdate || installing) return fail('errors.unexpected')
  installing = true
  const failure = await start(readyUpdate).catch((error: unknown) => {
    ignoreFailure('start the installer')(error)
    return 'errors.unexpected'
  })
  // Stays set once the installer runs, so that no second one is started.
  installing = failure === null
  if (failure !== null) return fail(failure)
  app.quit()
  return OK
}

/** The tray menu closes on a click, so a failure is shown as a notification. */
export async function installFromMenu(): Promise<void> {
  if (!readyUpdate || installing) return
  const { version } = readyUpdate.offer
  const { ok } = await installUpdate()
  if (!ok) tell(fill(words()['update.notInstalled'], { version }))
}

/** The message key of what went wrong, or null once the installer runs. */
async function start({ offer, file }: ReadyUpdate): Promise<string | null> {
  await storage.settled()
  // Verified last, to leave little time for the file to change before it runs.
  if (!verifyDownload(offer, await hashFile(file))) {
    setReadyUpdate(null)
    return 'appMode.windows.updateFailed'
  }
  const { ProgramFiles, ProgramW6432, 'ProgramFiles(x86)': programFiles32 } = process.env
  if (installedForEveryone(process.execPath, [ProgramFiles, ProgramW6432, programFiles32])) return startElevated(file)
  const installer = spawn(file, INSTALL_ARGS, { detached: true, stdio: 'ignore' })
  await once(installer, 'spawn')
  installer.unref()
  return null
}

async function startElevated(file: string): Promise<string | null> {
  const command = ['-NoProfile', '-NonInteractive', '-ExecutionPolicy', 'Bypass', '-Command']
  const powershell = spawn('powershell.exe', [...command, elevatedInstallCommand(file)], {
    windowsHide: true,
    stdio: 'ignore',
  })
  const [code] = await once(powershell, 'exit')
  if (code === 0) return null
  return code === ELEVATION_REFUSED ? 'appMode.windows.updateNotAllowed' : 'errors.unexpected'
}
