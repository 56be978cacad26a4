import { useContext, useEffect, useRef } from 'react'
import { apiErrorMessage } from '../errors'
import { type I18nContext, useI18n } from '../i18n'
import { kept, useKept } from '../kept/store'
import { ToastContext, type ToastMessage } from '../kit'
import type { SessionState } from './live/session-state'

interface UnseenState extends SessionState {
  /** Such a recording ends with its call, as everybody expects. */
  isOfCall: boolean
}

const NOTHING: ReadonlyMap<object, UnseenState> = new Map()
/** What has become of recordings that no view shows. It waits here while the shell is away, as during a switch. */
const untold = kept(NOTHING)
const KEY = 'takes'

export const tellUnseen = (take: object, state: UnseenState): void =>
  untold.put(KEY, new Map(untold.of(KEY)).set(take, state))

/** Tells by toasts that a recording has ended unseen, then what came of its note. */
export function UnseenTakes() {
  const i18n = useI18n()
  const toasts = useContext(ToastContext)
  const states = useKept(untold, KEY)
  const shown = useRef(new WeakMap<object, string>())

  useEffect(() => {
    if (!toasts || states === NOTHING) return
    untold.put(KEY, NOTHING)
    for (const [take, state] of states) {
      // That the recording has ended is still to be seen when its note is there.
      if (state.phase !== 'done' || state.isOfCall) toasts.dismiss(shown.current.get(take) ?? '')
      shown.current.set(take, toasts.show(toastOf(state, i18n)))
    }
  }, [states, toasts, i18n])
  return null
}

function toastOf(
  { phase, note, missed, error, writeFailed, isOfCall }: UnseenState,
  { t, has }: I18nContext,
): Omit<ToastMessage, 'id'> {
  if (writeFailed) {
    const description = t('meetings.notes.writeAgainInNotes')
    return { variant: 'danger', title: t('meetings.notes.notWritten'), description, duration: 0 }
  }
  if (phase === 'error') {
    const hasBegun = note !== null || missed > 0
    const title = t(hasBegun ? 'meetings.call.aiNotesStopped' : 'meetings.notes.capture.failed')
    const lost = missed > 0 && t('meetings.notes.missed', { count: missed })
    const description = [apiErrorMessage(error, t, has), lost].filter(Boolean).join(' ')
    return { variant: 'danger', title, description, duration: 0 }
  }
  // Whoever followed a pop-up or the tray may believe that the recording goes on.
  if (phase !== 'done') {
    const told = { title: t('meetings.call.aiNotesStopped'), description: note?.subject }
    return isOfCall ? { variant: 'info', ...told } : { variant: 'warning', ...told, duration: 0 }
  }
  const isEmpty = note?.status === 'empty'
  const title = t(isEmpty ? 'meetings.notes.emptyTitle' : 'meetings.call.aiNotesDone')
  if (missed === 0) return { variant: isEmpty ? 'info' : 'success', title, description: note?.subject }
  return { variant: 'warning', title, description: t('meetings.notes.missed', { count: missed }), duration: 0 }
}
