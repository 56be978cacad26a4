import { sendUnsent, unsent, useUnsent } from '../../unsent'
import type { VoiceNote } from './voice-recording'

export interface HeldVoiceNote extends VoiceNote {
  sending: boolean
  /** Why sending the note failed. */
  failure: string
}

const notes = unsent<HeldVoiceNote | null>(null)

export const useVoiceNote = (draftKey: string) => useUnsent(notes, draftKey)

export const keepVoiceNote = (draftKey: string, note: VoiceNote): void =>
  notes.put(draftKey, { ...note, sending: false, failure: '' })

export const discardVoiceNote = (draftKey: string): void => notes.put(draftKey, null)

export async function sendVoiceNote(
  draftKey: string,
  send: (audio: Blob, durationMs: number) => Promise<unknown>,
  describeFailure: (error: unknown) => string,
): Promise<void> {
  const note = notes.of(draftKey)
  if (!note || note.sending) return
  await sendUnsent(
    notes,
    draftKey,
    { ...note, sending: true, failure: '' },
    () => send(note.audio, note.durationMs),
    error => ({ ...note, failure: describeFailure(error) }),
  )
}
