import { useQuery } from '@tanstack/react-query'
import { useContext, useEffect, useEffectEvent } from 'react'
import { useIsLooking } from '../desktop/visibility'
import { useTranslate } from '../i18n'
import { ToastContext } from '../kit'
import { useCurrentUserId } from '../session'
import { CallCheck } from './check/call-check'
import type { CallRequest, CheckRequest } from './context'
import { activeCallQuery } from './queries'
import { CallView } from './view/call-view'

interface CallWindowProps {
  checking: CheckRequest | null
  running: CallRequest | null
  onCloseCheck: () => void
  onOver: () => void
  onCloseCall: () => void
}

/** The device check and the call load as one chunk, so that joining waits for no script. */
export function CallWindow({ checking, running, onCloseCheck, onOver, onCloseCall }: CallWindowProps) {
  const personKey = useCurrentUserId() ?? ''
  if (running) return <CallView {...running} onFailure={running.onClose} onOver={onOver} onClose={onCloseCall} />
  if (!checking) return null
  return (
    <>
      {checking.isRunning && checking.channelId && <EndOfCall channelId={checking.channelId} onEnd={onCloseCheck} />}
      <CallCheck
        kind={checking.kind}
        title={checking.title}
        personKey={personKey}
        onCancel={onCloseCheck}
        onJoin={choice => {
          onCloseCheck()
          checking.onJoin(choice)
        }}
      />
    </>
  )
}

/** Closes the device check when the call is over: "Join now" would start another one, and ring everybody. */
function EndOfCall({ channelId, onEnd }: { channelId: string; onEnd: () => void }) {
  const t = useTranslate()
  const toasts = useContext(ToastContext)
  const query = activeCallQuery(channelId)
  // Apart from the banner's, whose last answer may be from before the call.
  const { data } = useQuery({ ...query, queryKey: [...query.queryKey, 'check'], enabled: useIsLooking() })
  const isOver = data?.call === null
  const end = useEffectEvent(() => {
    onEnd()
    toasts?.show({ variant: 'info', title: t('meetings.call.ended') })
  })
  useEffect(() => {
    if (isOver) end()
  }, [isOver])
  return null
}
