import { pickerAddress, pickFromUrl, THUMBNAIL } from '@velto/desktop-shared/screen-picker'
import { BrowserWindow, desktopCapturer, type DesktopCapturerSource } from 'electron'
import { iconPath } from '../base/launch'
import { directionOf } from '../base/texts'
import { liveWindow, locale, words } from '../state/host'

let picking = false

/** Lets the person choose what the page may capture. A second request while the picker is open gets null. */
export async function pickScreen(): Promise<DesktopCapturerSource | null> {
  if (picking) return null
  picking = true
  try {
    const sources = await desktopCapturer.getSources({ types: ['screen', 'window'], thumbnailSize: THUMBNAIL })
    return sources.length > 0 ? await choiceFrom(sources) : null
  } finally {
    picking = false
  }
}

function choiceFrom(sources: DesktopCapturerSource[]): Promise<DesktopCapturerSource | null> {
  const text = words()
  const title = text['share.title']
  const parent = liveWindow()
  const picker = new BrowserWindow({
    width: 720,
    height: 520,
    ...(parent && { parent, modal: true }),
    title,
    icon: iconPath,
    autoHideMenuBar: true,
    minimizable: false,
    maximizable: false,
    backgroundColor: '#ffffff',
    webPreferences: {
      javascript: false,
      sandbox: true,
      contextIsolation: true,
      nodeIntegration: false,
      webSecurity: true,
      webviewTag: false,
      navigateOnDragDrop: false,
      partition: 'screen-picker',
    },
  })
  picker.removeMenu()
  const address = pickerAddress(
    sources.map(({ id, name, thumbnail }) => ({
      name,
      kind: id.startsWith('screen:') ? 'screen' : 'window',
      thumbnail: width => pictureOf(thumbnail, width),
    })),
    { title, screens: text['share.screens'], windows: text['share.windows'], cancel: text['share.cancel'] },
    locale(),
    directionOf(locale()),
  )
  return new Promise(resolve => {
    const answer = (source: DesktopCapturerSource | null) => {
      resolve(source)
      if (!picker.isDestroyed()) picker.close()
    }
    picker.webContents.on('will-navigate', event => {
      event.preventDefault()
      const index = pickFromUrl(event.url, sources.length)
      answer(index === null ? null : (sources[index] ?? null))
    })
    picker.on('closed', () => answer(null))
    picker.loadURL(address).catch(() => answer(null))
  })
}

function pictureOf(thumbnail: Electron.NativeImage, width: number): string {
  if (thumbnail.isEmpty()) return ''
  return (width < THUMBNAIL.width ? thumbnail.resize({ width }) : thumbnail).toDataURL()
}
