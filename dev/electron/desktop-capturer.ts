import { BrowserWindow } from './browser-window'
import { nativeImage } from './native-image'

/** Lists the program's own windows, and a screen that shows the first of them. */
export const desktopCapturer = {
  async getSources({ thumbnailSize = { width: 150, height: 150 } }: Electron.SourcesOptions) {
    const windows = BrowserWindow.getAllWindows()
    const sources = await Promise.all(
      windows.map(async window => ({
        id: `window:${window.id}:0`,
        name: window.getTitle(),
        thumbnail: nativeImage.createFromBuffer(await window.webContents.picture(thumbnailSize)),
        display_id: '',
        appIcon: null,
      })),
    )
    const [first] = sources
    if (!first) return []
    return [{ ...first, id: 'screen:0:0', name: 'Entire screen', display_id: '0' }, ...sources]
  },
}
