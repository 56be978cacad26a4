import { useQueryClient } from '@tanstack/react-query'
import { useContext, useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { ToastContext } from '../../kit'
import { notesClient, type NotesDoor } from '../client'
import { acceptNote } from '../queries'
import { IDLE, type NoteSessionOptions, type SessionState } from './session-state'
import { Take } from './take'

export const DEFAULT_CHUNK_SECONDS = 12

export interface LiveNotesSession extends SessionState {
  start: (options: NoteSessionOptions) => Promise<void>
  stop: () => Promise<void>
  retryWrite: () => Promise<void>
  reset: () => void
}

/** Shows one take at a time. A take that is let go, or whose view goes away, stops and is written unseen. */
export function useLiveNotesSession(
  chunkSeconds = DEFAULT_CHUNK_SECONDS,
  door: NotesDoor = 'meetings',
): LiveNotesSession {
  const t = useTranslate()
  const toasts = useContext(ToastContext)
  const queryClient = useQueryClient()
  const [state, setState] = useState(IDLE)
  const shown = useRef<Take | null>(null)

  useEffect(() => () => letGo(shown), [])

  function start(options: NoteSessionOptions) {
    letGo(shown)
    const take = new Take(options, {
      client: notesClient(door),
      chunkSeconds,
      onNote: note => acceptNote(queryClient, note),
      onState(next) {
        if (shown.current === take) setState(next)
        else if (next.writeFailed) {
          const description = t('meetings.notes.writeAgainInNotes')
          toasts?.show({ variant: 'danger', title: t('meetings.notes.notWritten'), description, duration: 0 })
        } else if (next.phase === 'done' && next.missed > 0) {
          const description = t('meetings.notes.missed', { count: next.missed })
          toasts?.show({ variant: 'warning', title: t('meetings.call.aiNotesDone'), description, duration: 0 })
        } else if (next.phase === 'done' && next.note?.status === 'ready') {
          // Whoever followed a pop-up or the tray may believe that the recording goes on.
          toasts?.show({ variant: 'success', title: t('meetings.call.aiNotesDone'), description: next.note.subject })
        }
      },
    })
    shown.current = take
    return take.start()
  }

  return {
    ...state,
    start,
    stop: async () => shown.current?.stop(),
    retryWrite: async () => shown.current?.retryWrite(),
    reset() {
      letGo(shown)
      setState(IDLE)
    },
  }
}

function letGo(shown: { current: Take | null }): void {
  const take = shown.current
  shown.current = null
  void take?.stop()
}
