import { useEffect, useState } from 'react'
import { useNowInSeconds } from '../../desktop/clock'
import { useTranslate } from '../../i18n'
import { Notice } from '../../kit'
import type { CallViewState } from '../engine/view-state'
import type { Requests } from '../use-requests'
import { elapsedSince } from './layout'

const MODERATED_NOTE_MS = 5000

/** The lines above the tiles. */
export function CallNotices({ view, requests }: { view: CallViewState; requests: Requests }) {
  const t = useTranslate()
  const { mediaError, effectProblem, moderated } = view
  const [faded, setFaded] = useState<CallViewState['moderated']>(null)
  useEffect(() => {
    if (!moderated) return
    const timer = setTimeout(() => setFaded(moderated), MODERATED_NOTE_MS)
    return () => clearTimeout(timer)
  }, [moderated])

  return (
    <div className="mx-auto flex max-w-2xl flex-col gap-2 text-sm empty:hidden">
      {mediaError && <Notice variant="warning" title={t('meetings.call.mediaRefused')} />}
      {effectProblem && <Notice variant="warning" title={t('meetings.call.effects.inCallFailed')} />}
      {moderated && moderated !== faded && (
        <Notice
          data-testid="call-moderated-note"
          title={t(
            moderated.action === 'mute'
              ? 'meetings.call.hostControls.mutedYou'
              : 'meetings.call.hostControls.loweredYourHand',
          )}
        />
      )}
      {requests.error && (
        <Notice variant="danger" title={requests.error} onDismiss={requests.clear} dismissLabel={t('common.close')} />
      )}
    </div>
  )
}

export function NotesOnBadge({ since }: { since: string }) {
  const t = useTranslate()
  const now = useNowInSeconds()
  return (
    <p
      role="status"
      // A screen reader would otherwise read out every second.
      aria-live="off"
      title={t('meetings.call.notesOnHelp')}
      className="ms-1 flex h-6 shrink-0 items-center gap-1.5 rounded-full bg-danger px-2.5 text-xs font-semibold text-danger-text tabular-nums"
    >
      <span className="size-1.75 animate-pulse rounded-full bg-mark-danger motion-reduce:animate-none" />
      {t('meetings.call.notesOn', { time: elapsedSince(since, now) })}
    </p>
  )
}
