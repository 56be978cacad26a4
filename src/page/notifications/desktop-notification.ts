import { ignoreFailure } from '../log'

interface Wanted {
  title: string
  body: string
  /** A notification replaces an earlier one with the same tag. */
  tag: string
  silent?: boolean
  /** Stays until somebody acts on it. */
  stays?: boolean
  onClick: () => void
}

/** Requests notification permission if it is still undecided; the host grants or denies it. */
export function askToNotify(): void {
  if (!window.veltoDesktop || !('Notification' in window) || Notification.permission !== 'default') return
  Notification.requestPermission().catch(ignoreFailure('asking to show notifications'))
}

/** Windows silently drops a toast whose tag, with the page's origin before it, has more than 64 characters. */
const MAX_TAG = 44

/** The tag if it fits, else its 64-bit FNV-1a hash. */
function shortTag(tag: string): string {
  if (tag.length <= MAX_TAG) return tag
  let hash = 0xcbf29ce484222325n
  for (const byte of new TextEncoder().encode(tag)) hash = BigInt.asUintN(64, (hash ^ BigInt(byte)) * 0x100000001b3n)
  return hash.toString(36)
}

const open = new Set<Notification>()

/** They quote messages, which the next person at this PC must not read. */
export const closeNotifications = (): void => open.forEach(notification => notification.close())

/** Shows a desktop notification. Returns the function that closes it. */
export function notifyOnDesktop({ title, body, tag, silent = false, stays = false, onClick }: Wanted): () => void {
  if (!('Notification' in window) || Notification.permission !== 'granted') return () => undefined
  try {
    const shown = new Notification(title, { body, tag: shortTag(tag), silent, requireInteraction: stays })
    open.add(shown)
    shown.onclose = () => open.delete(shown)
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
