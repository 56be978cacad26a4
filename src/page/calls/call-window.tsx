import { useCurrentUserId } from '../session'
import { CallCheck } from './check/call-check'
import type { CallRequest, CheckRequest } from './context'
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
  )
}
