import { setTimeout as pause } from 'node:timers/promises'

/** Codes of a file that another program holds for a moment: a virus scanner, an indexer, a backup. */
const TRANSIENT = new Set(['EPERM', 'EBUSY', 'EACCES'])
const ATTEMPTS = 10
const GAP_MS = 200

export function isLocked(error: unknown): boolean {
  return error instanceof Error && 'code' in error && typeof error.code === 'string' && TRANSIENT.has(error.code)
}

/** Tries again while the file is locked, and gives up with the last error. */
export async function whileLocked<T>(
  step: () => Promise<T>,
  wait: (ms: number) => Promise<void> = pause,
  attempts = ATTEMPTS,
): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await step()
    } catch (error) {
      if (attempt === attempts || !isLocked(error)) throw error
      await wait(GAP_MS)
    }
  }
}
