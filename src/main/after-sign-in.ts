import { host, signedIn, storage } from './state/host'
import { forgetMeetings, refreshMeetings } from './tray/tray'
import { setUnread } from './window/unread'
import { checkForUpdate } from './updates/updater'

const MEETINGS_EVERY_MS = 5 * 60_000
const UPDATE_EVERY_MS = 6 * 60 * 60_000

/** Who is signed in, and where. */
let session: string | null = null
let timersRun = false

/** Whatever road led to another person or company: the icon and the badge never show what the former one left. */
export function followSession(): void {
  const { account } = storage.settings.value
  const current = account && signedIn() ? [account.host, account.tenantId, account.userId].join(' ') : null
  if (current === session) return
  session = current
  forgetMeetings()
  setUnread(0, false)
  if (host.companyTransport) afterSignIn()
}

/** The timers stay for good; while nobody is signed in they do nothing. */
function afterSignIn(): void {
  void refreshMeetings()
  void checkForUpdate()
  if (timersRun) return
  timersRun = true
  setInterval(() => void refreshMeetings(), MEETINGS_EVERY_MS)
  setInterval(() => void checkForUpdate(), UPDATE_EVERY_MS)
}
