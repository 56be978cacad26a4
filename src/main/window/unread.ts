import { BADGE_SIZE, badgeBitmap } from '@velto/desktop-shared/badge'
import { nativeImage } from 'electron'
import { fill, type HostWords } from '../base/texts'
import { host, liveWindow, words } from '../state/host'

let unread = 0

/** Shows the unread count; with `flash`, also flashes the taskbar button unless the window has focus. */
export function setUnread(count: number, flash: boolean): void {
  unread = count
  showBadge()
  showTooltip()
  const window = liveWindow()
  if (flash && window && !window.isFocused()) window.flashFrame(true)
}

/** Windows drops the badge with the taskbar button, so this runs again whenever the window is shown. */
export function showBadge(): void {
  const bitmap = badgeBitmap(unread)
  const size = { width: BADGE_SIZE, height: BADGE_SIZE }
  if (bitmap) {
    const description = fill(words()['taskbar.unread'], { count: unread })
    liveWindow()?.setOverlayIcon(nativeImage.createFromBitmap(bitmap, size), description)
  } else {
    liveWindow()?.setOverlayIcon(null, '')
  }
}

const trayTooltip = (words: HostWords, unread: number): string =>
  unread > 0 ? fill(words['tray.unreadTip'], { count: unread }) : 'Velto Parlo'

export const showTooltip = (): void => host.tray?.setToolTip(trayTooltip(words(), unread))
