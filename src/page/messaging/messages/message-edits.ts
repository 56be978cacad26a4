import { keepUntilSent, kept, useKept } from '../../kept/store'
import type { Edits } from '../../writes/edits'

export interface MessageEdit {
  /** Empty until the person types: the box follows the message, which they may edit on another PC. */
  typed: Edits<{ body: string }>
  state: 'open' | 'saving' | 'failed'
}

/** Keyed by message id. */
const edits = kept<MessageEdit | null>(null)

export const useMessageEdit = (messageId: string) => useKept(edits, messageId)

export const writeEdit = (messageId: string, typed: MessageEdit['typed'] = {}): void =>
  edits.put(messageId, { typed, state: 'open' })

export const closeEdit = (messageId: string): void => edits.put(messageId, null)

export const saveEdit = (messageId: string, typed: MessageEdit['typed'], save: () => Promise<void>): Promise<void> =>
  keepUntilSent(edits, messageId, { typed, state: 'saving' }, save, () => ({ typed, state: 'failed' }))
