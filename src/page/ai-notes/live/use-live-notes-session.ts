import { useQueryClient } from '@tanstack/react-query'
import { useContext, useEffect, useRef, useState } from 'react'
import { keptOwner } from '../../kept/owner'
import { CoveredContext } from '../covered'
import { notesApi, type NotesDoor } from '../notes-api'
import { acceptNote } from '../queries'
import { tellUnseen } from '../unseen-takes'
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
  const queryClient = useQueryClient()
  const [state, setState] = useState(IDLE)
  const shown = useRef<Take | null>(null)

  const covered = useContext(CoveredContext)
  const isCovered = useRef(false)

  useEffect(() => () => letGo(shown), [])
  useEffect(() => {
    isCovered.current = covered
    if (covered) void shown.current?.stop()
  }, [covered])

  function start(options: NoteSessionOptions) {
    letGo(shown)
    const owner = keptOwner()
    let phase: SessionState['phase'] = 'idle'
    const take = new Take(options, {
      api: notesApi(door),
      chunkSeconds,
      onNote: note => acceptNote(queryClient, note),
      onState(next) {
        const isShown = shown.current === take
        if (isShown) setState(next)
        const isSeen = isShown && !isCovered.current
        if (!isSeen && next.phase !== phase && owner === keptOwner()) {
          tellUnseen(take, { ...next, isOfCall: options.source === 'call' })
        }
        phase = next.phase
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
