import type { Result } from '../../shared/bridge'

export const OK: Result = { ok: true }

/** A failure that the page shows as the text of this message key. */
export const fail = (key: string): Result => ({ ok: false, key })
