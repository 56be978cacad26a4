import type { ExternalCall } from '@velto/api-client'
import { LiveCallBanner } from '../../calls'
import { describeApiError } from '../../errors'
import { useTranslate } from '../../i18n'
import { Button, Notice } from '../../kit'
import type { OutsideCall } from './use-outside-call'

interface CallBannerProps {
  liveCall: ExternalCall
  name: string
  call: OutsideCall
  mayJoin: boolean
}

/** Offers the call that runs in an outside conversation. */
export function CallBanner({ liveCall: { mine, kind }, name, call, mayJoin }: CallBannerProps) {
  const t = useTranslate()
  const isWaiting = call.attempt?.step === 'waiting'
  const hint = isWaiting
    ? t('meetings.externalChat.call.waitingForThem', { name })
    : !mine && mayJoin && t('meetings.externalChat.call.joinHereHint')
  return (
    <LiveCallBanner
      kind={kind}
      text={mine ? t('meetings.externalChat.call.yours') : t('meetings.externalChat.call.incoming', { name })}
      hint={hint}
    >
      {isWaiting ? (
        <Button variant="ghost" size="sm" onClick={call.drop}>
          {t('common.cancel')}
        </Button>
      ) : (
        mayJoin && (
          <Button size="sm" loading={call.busy} onClick={() => (mine ? call.rejoin(kind) : call.join(kind))}>
            {t(mine ? 'meetings.externalChat.call.back' : 'meetings.call.join')}
          </Button>
        )
      )}
    </LiveCallBanner>
  )
}

export function CallFailure({ call: { attempt, drop } }: { call: OutsideCall }) {
  const t = useTranslate()
  if (attempt?.step !== 'failed') return null
  return (
    <Notice
      variant="danger"
      title={t('meetings.call.failed')}
      dismissLabel={t('common.close')}
      onDismiss={drop}
      className="mx-3 mt-3"
    >
      {describeApiError(attempt.error, t, { fallbackKey: attempt.textKey }).message}
    </Notice>
  )
}
