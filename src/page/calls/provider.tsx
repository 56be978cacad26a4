import { lazy, type ReactNode, Suspense, useMemo, useRef, useState } from 'react'
import { CoveredContext } from '../ai-notes/covered'
import { useTranslate } from '../i18n'
import { CallContext, type CallRequest, type Calls, type CheckRequest } from './context'

const CallWindow = lazy(() => import('./call-window').then(loaded => ({ default: loaded.CallWindow })))

/** Holds the device check and the running call above the routes, so that no navigation hangs up. */
export function CallProvider({ children }: { children: ReactNode }) {
  const t = useTranslate()
  const [checking, setChecking] = useState<CheckRequest | null>(null)
  const [running, setRunning] = useState<CallRequest | null>(null)
  // Ahead of `running`, for requests that come between two renders.
  const held = useRef<CallRequest | null>(null)

  const actions = useMemo(() => {
    const check: Calls['check'] = request => {
      if (!held.current) setChecking(request)
    }
    const open: Calls['open'] = request => {
      held.current ??= request
      if (held.current !== request) request.onClose?.()
      setChecking(null)
      setRunning(held.current)
    }
    const callChannel: Calls['callChannel'] = (channel, kind) => {
      const title = channel.name || t('meetings.chat.unnamedChannel')
      const call = { title, kind, channelId: channel.id }
      check({ ...call, onJoin: choice => open({ ...call, choice, channel }) })
    }
    return { check, open, callChannel, leave }

    function leave() {
      const ended = held.current
      held.current = null
      setChecking(null)
      setRunning(null)
      ended?.onClose?.()
    }
  }, [t])

  const covering = checking !== null || running !== null
  const calls = useMemo(() => ({ ...actions, covering, checking, running }), [actions, covering, checking, running])
  return (
    <CallContext value={calls}>
      <CoveredContext value={covering}>{children}</CoveredContext>
      {covering && (
        <Suspense>
          <CallWindow
            checking={checking}
            running={running}
            onCloseCheck={() => setChecking(null)}
            onCloseCall={actions.leave}
          />
        </Suspense>
      )}
    </CallContext>
  )
}
