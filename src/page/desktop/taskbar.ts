const MOST_UNREAD = 9999

let lastCount = 0

function send(flash: boolean): void {
  try {
    window.veltoDesktop?.setUnread(lastCount, flash)
  } catch {
    // The taskbar badge is optional: a failure must not break the page.
  }
}

/** Puts the number of unread messages on the taskbar. */
export function reportUnread(count: number): void {
  lastCount = Number.isFinite(count) && count > 0 ? Math.min(MOST_UNREAD, Math.floor(count)) : 0
  send(false)
}

/** Makes the taskbar ask for attention; the number stays as it is. */
export const flashUnread = (): void => send(true)
