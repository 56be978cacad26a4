import { keepUntilSent, kept, useKept } from '../../kept/store'

/** Keyed by message id. */
const removals = kept<'running' | 'failed' | null>(null)

export const useRemovalFailed = (messageId: string): boolean => useKept(removals, messageId) === 'failed'

export const forgetRemoval = (messageId: string): void => removals.put(messageId, null)

export function removeMessage(messageId: string, remove: (messageId: string) => Promise<unknown>): void {
  // The second click of a double click would be refused, and look like a failure.
  if (removals.of(messageId) === 'running') return
  void keepUntilSent(
    removals,
    messageId,
    'running',
    () => remove(messageId),
    () => 'failed' as const,
  )
}
