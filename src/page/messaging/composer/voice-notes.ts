import { keepUntilSent, kept, useKept } from '../../kept/store'
import type { VoiceNote } from './voice-recording'

export interface HeldVoiceNote extends VoiceNote {
  sending: boolean
  /** Why sending the note failed. */
  failure: string
}

export const voiceNotes = kept<HeldVoiceNote | null>(null)
/** Marks a running recording. Sign-out clears the mark, so that a recording that ends afterwards is not kept. */
const awaited = kept(false)

export const useVoiceNote = (draftKey: string) => useKept(voiceNotes, draftKey)

export const awaitVoiceNote = (draftKey: string): void => awaited.put(draftKey, true)

export function keepVoiceNote(draftKey: string, note: VoiceNote): void {
  if (awaited.of(draftKey)) voiceNotes.put(draftKey, { ...note, sending: false, failure: '' })
  awaited.put(draftKey, false)
}

export const discardVoiceNote = (draftKey: string): void => voiceNotes.put(draftKey, null)

export async function sendVoiceNote(
  draftKey: string,
  send: (audio: Blob, durationMs: number) => Promise<unknown>,
  describeFailure: (error: unknown) => string,
): Promise<void> {
  const note = voiceNotes.of(draftKey)
  if (!note || note.sending) return
  await keepUntilSent(
    voiceNotes,
    draftKey,
    { ...note, sending: true, failure: '' },
    () => send(note.audio, note.durationMs),
    error => ({ ...note, failure: describeFailure(error) }),
  )
}
