import { app } from './app'
import { BrowserWindow } from './browser-window'
import { desktopCapturer } from './desktop-capturer'
import { ipcMain } from './ipc-main'
import { Menu } from './menu'
import { nativeImage } from './native-image'
import { net } from './net'
import { Notification } from './notification'
import { protocol } from './protocol'
import { recorded } from './recorded'
import { safeStorage } from './safe-storage'
import { screen } from './screen'
import { session } from './session'
import { shell } from './shell'
import { Tray } from './tray'
import { WebRequest } from './web-request'

/** What `require('electron')` gives, and `recorded` for tests. */
export const electron = {
  app,
  BrowserWindow,
  desktopCapturer,
  ipcMain,
  Menu,
  nativeImage,
  net,
  Notification,
  protocol,
  recorded,
  safeStorage,
  screen,
  session: {
    ...session,
    /** It serves requests only. */
    fromPartition: () => ({
      ...net,
      clearStorageData: async () => {},
      closeAllConnections: async () => {},
      cookies: session.defaultSession.cookies,
      webRequest: new WebRequest(),
    }),
  },
  shell,
  Tray,
  /** Playwright finds the window of a page with it. */
  webContents: {
    fromDevToolsTargetId: (targetId: string) =>
      BrowserWindow.getAllWindows().find(window => window.webContents.targetId === targetId)?.webContents,
  },
}
