import { kept, useKept } from '../../kept/store'

/** Keyed by message id. What is removed shows as deleted at once, and still does until the stream says so. */
const removals = kept<'removed' | 'failed' | null>(null)

export const useRemoval = (messageId: string) => useKept(removals, messageId)

export const forgetRemoval = (messageId: string): void => removals.put(messageId, null)

export async function removeMessage(messageId: string, remove: (messageId: string) => Promise<unknown>): Promise<void> {
  removals.put(messageId, 'removed')
  try {
    await remove(messageId)
  } catch {
    // The next person to sign in knows nothing of it.
    if (removals.of(messageId) === 'removed') removals.put(messageId, 'failed')
  }
}
