import { sendUnsent, unsent, useUnsent } from '../../unsent'

export interface MessageEdit {
  text: string
  state: 'open' | 'saving' | 'failed'
}

/** Keyed by message id. */
const edits = unsent<MessageEdit | null>(null)

export const useMessageEdit = (messageId: string) => useUnsent(edits, messageId)

export const writeEdit = (messageId: string, text: string): void => edits.put(messageId, { text, state: 'open' })

export const closeEdit = (messageId: string): void => edits.put(messageId, null)

export const saveEdit = (messageId: string, text: string, save: () => Promise<void>): Promise<void> =>
  sendUnsent(edits, messageId, { text, state: 'saving' }, save, () => ({ text, state: 'failed' }))
