import { ignoreFailure } from '../log'

interface Wanted {
  title: string
  body: string
  /** A notification takes the place of an earlier one with the same tag. */
  tag: string
  /** Stays until somebody acts on it. */
  stays?: boolean
  onClick: () => void
}

/** Asks once; the host has the last word. */
export function askToNotify(): void {
  if (!window.veltoDesktop || !('Notification' in window) || Notification.permission !== 'default') return
  Notification.requestPermission().catch(ignoreFailure('asking to show notifications'))
}

/** Tells the person outside the window. Gives the function that takes the notification back. */
export function notifyOnDesktop({ title, body, tag, stays = false, onClick }: Wanted): () => void {
  if (!('Notification' in window) || Notification.permission !== 'granted') return () => undefined
  try {
    const shown = new Notification(title, { body, tag, silent: false, requireInteraction: stays })
    shown.onclick = () => {
      window.focus()
      onClick()
      shown.close()
    }
    return () => shown.close()
  } catch {
    // The pop-up in the window tells the same.
    return () => undefined
  }
}
