import { contextBridge, ipcRenderer } from 'electron'
import { makeBridge, makeDesktopGlobal } from './make-bridge'

contextBridge.exposeInMainWorld('veltoParlo', makeBridge(ipcRenderer))
contextBridge.exposeInMainWorld('veltoDesktop', makeDesktopGlobal(ipcRenderer))
