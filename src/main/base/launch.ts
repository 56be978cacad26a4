import { hostname } from 'node:os'
import { join, resolve } from 'node:path'
import { app, protocol } from 'electron'
import { APP_ID, loopbackOrigin, plainPcName, SCHEME } from './launch-rules'

// This file runs before any other of the host: the scheme and the switches must be known before the runtime is
// ready, and the data folder before anything asks for a path or for the lock, which lies in it.

export const PRODUCT = 'Velto Parlo'
export const VERSION = app.getVersion()

protocol.registerSchemesAsPrivileged([
  { scheme: SCHEME, privileges: { standard: true, secure: true, supportFetchAPI: true, codeCache: true } },
])

// The page goes on polling while its window is hidden. The window's own option for this would also tell the page
// that it is visible, as `disable-backgrounding-occluded-windows` would behind a locked screen, and messages nobody
// saw would count as read.
app.commandLine.appendSwitch('disable-background-timer-throttling')
app.commandLine.appendSwitch('disable-renderer-backgrounding')

const DEV_DATA_DIR = app.isPackaged ? undefined : process.env.VELTO_PARLO_DATA_DIR
if (DEV_DATA_DIR) app.setPath('userData', resolve(DEV_DATA_DIR))

/** Stands in for every server while developing. */
export const DEV_ORIGIN = app.isPackaged ? null : loopbackOrigin(process.env.VELTO_PARLO_API_ORIGIN)

export const firstInstance = app.requestSingleInstanceLock()
if (!firstInstance) app.quit()

app.setAppUserModelId(APP_ID)

export const startedHidden = process.argv.includes('--hidden')
export const dataDir = app.getPath('userData')
export const RENDERER_ROOT = join(__dirname, 'renderer')
export const PDF_ROOT = join(__dirname, 'pdf')
export const iconPath = join(__dirname, 'icon.ico')

export const pcName = plainPcName(hostname())
export const userAgent = `${PRODUCT} for Windows/${VERSION} (${pcName})`
