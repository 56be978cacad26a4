let lastCount = 0

function send(flash: boolean): void {
  try {
    window.veltoDesktop?.setUnread(lastCount, flash)
  } catch {
    // The taskbar badge is optional: a failure must not break the page.
  }
}

/** Puts the number of unread messages on the taskbar. The host limits it. */
export function reportUnread(count: number): void {
  lastCount = Math.max(0, count)
  send(false)
}

/** Makes the taskbar ask for attention; the number stays as it is. */
export const flashUnread = (): void => send(true)
