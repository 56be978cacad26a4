/** Why the server ended a session, as far as it told. */
export interface EndedDetail {
  refusalKey?: string
  reason?: string
  endedAt?: string
}

export type EndedNotice =
  | { kind: 'hours' }
  | { kind: 'elsewhere'; at: string | null; text?: string }
  | { kind: 'admin' }
  | { kind: 'password' }

type Listener = (kind: string, detail?: EndedDetail) => void

const listeners = new Set<Listener>()

export function onSessionEnded(listener: Listener): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

const INSTANT = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(:\d{2}(\.\d+)?)?Z$/

export function endedNoticeOf(
  detail: EndedDetail | undefined,
  formatInstant: (instant: string) => string,
): EndedNotice | null {
  if (detail?.refusalKey === 'auth.signInHours.outside') return { kind: 'hours' }
  switch (detail?.reason) {
    case 'hours':
      return { kind: 'hours' }
    case 'elsewhere': {
      const at = detail.endedAt ?? ''
      const known = INSTANT.test(at) && !Number.isNaN(Date.parse(at))
      return known ? { kind: 'elsewhere', at, text: formatInstant(at) } : { kind: 'elsewhere', at: null }
    }
    case 'admin':
    case 'deleted':
      return { kind: 'admin' }
    case 'password':
      return { kind: 'password' }
    default:
      return null
  }
}
