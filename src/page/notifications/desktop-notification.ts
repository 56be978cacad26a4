import { ignoreFailure } from '../log'

interface Wanted {
  title: string
  body: string
  /** A notification replaces an earlier one with the same tag. */
  tag: string
  /** Stays until somebody acts on it. */
  stays?: boolean
  onClick: () => void
}

/** Requests notification permission if it is still undecided; the host grants or denies it. */
export function askToNotify(): void {
  if (!window.veltoDesktop || !('Notification' in window) || Notification.permission !== 'default') return
  Notification.requestPermission().catch(ignoreFailure('asking to show notifications'))
}

/** Shows a desktop notification. Returns the function that closes it. */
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
    // The in-window pop-up shows the same news.
    return () => undefined
  }
}
