import type { CallKind, ExternalConversation } from '@velto/api-client'
import { useEffect, useRef } from 'react'
import { useNavigate } from 'react-router'
import { devicesLeft, useCall } from '../../calls'
import { useKept } from '../../kept/store'
import { ignoreFailure } from '../../log'
import { type DeviceChoice, readDeviceChoice } from '../../media'
import { useFailureToast } from '../../messaging/failure-toast'
import { useCurrentUserId } from '../../session'
import { type Attempt, attempts, dropAttempt, joinOutsideCall, type Open, startOutsideCall } from './call-attempts'
import { ExternalCallChat } from './call-chat'
import { namedConversation, outsideDraftKey } from './records'

export interface OutsideCall {
  attempt: Attempt | null
  busy: boolean
  /** The device check, then a new call. */
  start: (kind: CallKind) => void
  /** The device check, then a seat in the other side's call. */
  join: (kind: CallKind) => void
  /** Back into this side's call, with microphone and camera as they were when it was left. */
  rejoin: (kind: CallKind) => void
  /** Stops waiting, or dismisses the failure. */
  drop: () => void
}

/** The ways into a conversation's call. Leaving the conversation gives up a seat that waits, never a call. */
export function useOutsideCall(conversation: ExternalConversation): OutsideCall {
  const { id } = conversation
  const { name: title, route } = namedConversation(conversation)
  const myId = useCurrentUserId()
  const navigate = useNavigate()
  const { check, open } = useCall()
  const attempt = useKept(attempts, id)
  const isShown = useRef(false)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
      dropAttempt(id)
    }
  }, [id])

  const toldOnFailure = useFailureToast(outsideDraftKey(id), { name: title, route })
  const startWith = (kind: CallKind, enter: Open) =>
    toldOnFailure(startOutsideCall(id, kind, enter), 'meetings.call.failed').catch(
      ignoreFailure('starting an outside call'),
    )

  const sideChat = (close: () => void) => <ExternalCallChat conversation={conversation} onClose={close} />
  const openWith =
    (choice: DeviceChoice): Open =>
    request =>
      open({ ...request, title, choice, outsideId: id, sideChat })

  function checkThen(kind: CallKind, enter: (open: Open) => Promise<void>) {
    const onJoin = (choice: DeviceChoice) => {
      // A pop-up can lead away under the device check, and only the conversation shows a wait or a failure.
      if (!isShown.current) void navigate(route)
      void enter(openWith(choice))
    }
    check({ title, kind, outsideId: id, onJoin })
  }

  return {
    attempt,
    busy: attempt !== null && attempt.step !== 'failed',
    start: kind => checkThen(kind, enter => startWith(kind, enter)),
    join: kind => checkThen(kind, enter => joinOutsideCall(id, enter)),
    rejoin: kind =>
      void startWith(kind, request => {
        openWith({ ...readDeviceChoice(myId ?? ''), ...devicesLeft.of(request.channelId ?? '') })(request)
      }),
    drop: () => dropAttempt(id),
  }
}
