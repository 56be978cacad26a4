/** Where every person starts, and where an address leads that no screen has. */
export const START_ROUTE = '/app/meetings/chat'

export const MEETINGS_BASE = '/app/meetings'

/** Every path from here down shows the settings. */
export const ACCOUNT_PATH = '/account'
export const PREFERENCES_PATH = `${ACCOUNT_PATH}/preferences`
export const MFA_PATH = `${ACCOUNT_PATH}/mfa`
export const PASSWORD_PATH = `${ACCOUNT_PATH}/password`
export const ADMIN_MFA_PATH = '/admin/enrol-mfa'

export const isAtOrBelow = (path: string, base: string): boolean => path === base || path.startsWith(`${base}/`)

const MEETING_ID_PATTERN = /^[A-Za-z0-9-]{1,64}$/

/** Where an old address that names a meeting, or a view of the list, leads; null when it names neither. */
export function meetingTarget(query: URLSearchParams, view?: string): string | null {
  const meeting = query.get('meeting')
  if (meeting && MEETING_ID_PATTERN.test(meeting)) return `${MEETINGS_BASE}/upcoming/${meeting}`
  return view ? `${MEETINGS_BASE}/upcoming?view=${view}` : null
}
