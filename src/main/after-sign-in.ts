import { host, signedIn, storage } from './state/host'
import { forgetMeetings, refreshMeetings } from './tray/tray'
import { checkForUpdate } from './updates/updater'
import { setUnread } from './window/unread'
import { showUnasked } from './window/window'

const MEETINGS_EVERY_MS = 5 * 60_000
const CHECK_EVERY_MS = 6 * 60 * 60_000

/** Identifies the current session: host, tenant and user. */
let session: string | null = null
let meetingsTimer: NodeJS.Timeout | null = null
let updateTimer: NodeJS.Timeout | null = null

/** Resets the tray's meetings and the unread badge whenever the user or the company changes. */
export function followSession(): void {
  const { account } = storage.settings.value
  const current = account && signedIn() ? [account.host, account.tenantId, account.userId].join(' ') : null
  if (current === session) return
  session = current
  forgetMeetings()
  setUnread(0, false)
  // With the window closed, the person would go on waiting for calls and messages.
  if (host.endedKey) showUnasked()
  if (host.companyTransport) afterSignIn()
}

/** The timers are never cleared; while nobody is signed in they do nothing. */
function afterSignIn(): void {
  void refreshMeetings()
  void checkForUpdate()
  meetingsTimer ??= setInterval(() => void refreshMeetings(), MEETINGS_EVERY_MS)
  updateTimer ??= setInterval(() => void checkForUpdate(), CHECK_EVERY_MS)
}
