import { sendUnsent, unsent, useUnsent } from '../../unsent'
import type { Edits } from '../../unsent/edits'

export interface MessageEdit {
  /** Empty until the person types: the box follows the message, which they may edit on another PC. */
  typed: Edits<{ body: string }>
  state: 'open' | 'saving' | 'failed'
}

/** Keyed by message id. */
const edits = unsent<MessageEdit | null>(null)

export const useMessageEdit = (messageId: string) => useUnsent(edits, messageId)

export const writeEdit = (messageId: string, typed: MessageEdit['typed'] = {}): void =>
  edits.put(messageId, { typed, state: 'open' })

export const closeEdit = (messageId: string): void => edits.put(messageId, null)

export const saveEdit = (messageId: string, typed: MessageEdit['typed'], save: () => Promise<void>): Promise<void> =>
  sendUnsent(edits, messageId, { typed, state: 'saving' }, save, () => ({ typed, state: 'failed' }))
