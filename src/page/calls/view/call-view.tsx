import { PhoneOff, UserX, Video } from 'lucide-react'
import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, EmptyState, StageLayer, ToastContext } from '../../kit'
import { useCurrentUserId } from '../../session'
import type { CallRequest } from '../context'
import { connect, type Connection } from '../engine/connect'
import { CallScreen } from './call-screen'

const DECLINED_CLOSE_MS = 4000

/** The toast that a call was lost. It stays until the person closes it or is in a call again. */
let lostToast = ''

interface CallViewProps extends CallRequest {
  onFailure: (() => void) | undefined
  /** The call has failed or ended. Why may stay on show until the person closes it. */
  onOver: () => void
  onClose: () => void
}

/** One call, from the waiting room to its end. Unmounting leaves it. */
export function CallView(request: CallViewProps) {
  const { title, channelId, guest, kind, choice, onFailure, onOver, onClose } = request
  const t = useTranslate()
  const toasts = useContext(ToastContext)
  const userId = useCurrentUserId()
  const myId = guest?.me ?? userId
  const owner = userId ?? 'guest'
  const [connection, setConnection] = useState<Connection>({ stage: 'starting' })
  const [attempt, setAttempt] = useState(0)

  const report = useEffectEvent((next: Connection) => {
    setConnection(next)
    // It may ring at the other side, for nobody.
    if (next.stage === 'failed') onFailure?.()
    if (next.stage === 'failed' || (next.stage === 'inCall' && next.view.ended)) onOver()
  })
  useEffect(() => {
    if (myId) return connect({ channelId, guest, kind, choice, myId, owner }, next => report(next))
  }, [channelId, guest, kind, choice, myId, owner, attempt])

  const view = connection.stage === 'inCall' ? connection.view : null
  const declined = view?.ended && view.declined
  const closeAfterMs = view?.ended && !view.removed ? (declined ? DECLINED_CLOSE_MS : 0) : null
  const close = useEffectEvent(() => {
    onClose()
    if (view?.lost) {
      lostToast = toasts?.show({ variant: 'warning', title: t('meetings.call.lost'), duration: 0 }) ?? ''
    } else if (!declined) toasts?.show({ variant: 'info', title: t('meetings.call.ended') })
  })
  useEffect(() => {
    if (closeAfterMs === null) return
    const timer = setTimeout(close, closeAfterMs)
    return () => clearTimeout(timer)
  }, [closeAfterMs])

  useEffect(() => toasts?.dismiss(lostToast), [toasts])

  const leaveButton = (key: string) => (
    <Button variant="secondary" onClick={onClose}>
      {t(key)}
    </Button>
  )

  if (connection.stage === 'waiting') {
    const denied = connection.status === 'denied'
    const waitKey = connection.hostHere ? 'meetings.call.waitHost' : 'meetings.call.waitNoHost'
    return (
      <Message
        label={t('meetings.call.waitTitle')}
        icon={<Video />}
        title={title}
        line={t(denied ? 'meetings.call.waitDenied' : waitKey)}
      >
        {denied && <Button onClick={() => setAttempt(attempt + 1)}>{t('meetings.call.waitAskAgain')}</Button>}
        {leaveButton(denied ? 'common.close' : 'meetings.call.waitCancel')}
      </Message>
    )
  }
  if (declined) {
    const line = t('meetings.call.declinedBy', { name: declined.name || title })
    return (
      <Message label={line} testId="call-declined" icon={<PhoneOff />} title={title} line={line}>
        {leaveButton('common.close')}
      </Message>
    )
  }
  if (view?.removed) {
    const line = t('meetings.call.hostControls.removedYou')
    return (
      <Message label={line} testId="call-removed" icon={<UserX />} title={title} line={line}>
        {leaveButton('common.close')}
      </Message>
    )
  }
  return <CallScreen request={request} connection={connection} myId={myId ?? ''} owner={owner} onClose={onClose} />
}

interface MessageProps {
  label: string
  testId?: string
  icon: ReactNode
  title: string
  line: string
  /** The buttons. */
  children: ReactNode
}

const Message = ({ label, testId, icon, title, line, children }: MessageProps) => (
  <StageLayer label={label} data-testid={testId} className="flex items-center justify-center">
    <EmptyState
      icon={icon}
      title={<bdi className="text-lg">{title}</bdi>}
      description={<span role="status">{line}</span>}
      action={<div className="flex gap-2">{children}</div>}
    />
  </StageLayer>
)
