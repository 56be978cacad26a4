import type * as ElectronModule from 'electron'
import type { Notification } from './notification'
import type { Tray } from './tray'

/** What this machine cannot show or must not do, kept for tests. */
export interface Recorded {
  tray: Tray | null
  notifications: Notification[]
  /** Windows calls it for a click on any toast, also on one in the notification centre. */
  toastActivated: ((details: Electron.ActivationArguments) => void) | null
  overlay: { icon: Electron.NativeImage | null; description: string }
  flashing: boolean
  openedLinks: string[]
  openedPaths: string[]
  saveDialog: Electron.SaveDialogOptions | null
  loginItem: Electron.Settings | null
  appUserModelId: string | null
}

export const recorded: Recorded = {
  tray: null,
  notifications: [],
  toastActivated: null,
  overlay: { icon: null, description: '' },
  flashing: false,
  openedLinks: [],
  openedPaths: [],
  saveDialog: null,
  loginItem: JSON.parse(process.env.STAND_IN_LOGIN_ITEM ?? 'null') as Electron.Settings | null,
  appUserModelId: null,
}

/** The module as tests see it in Playwright's `app.evaluate`. */
export type StandIn = typeof ElectronModule & { recorded: Recorded }
