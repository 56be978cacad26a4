import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { stillWaiting } from '../kit'
import { useMissingRight } from '../meetings-common/missing-right'
import type { CallToJoin, toJoin } from '../routes/links'
import { useCan } from '../session'
import { ANSWERED } from './use-opened'

/** The call that somebody has pressed "Answer" or "Join the call" for, by its conversation. */
export interface WishedCall extends CallToJoin {
  channelId: string | null
  outsideId: string | null
  isAwaited: () => boolean
}

function wishedCall(search: string, state: unknown): WishedCall | null {
  const { join } = (state ?? {}) as Partial<ReturnType<typeof toJoin>>
  const query = new URLSearchParams(search)
  return join
    ? { ...join, channelId: query.get('channel'), outsideId: query.get('outside'), isAwaited: stillWaiting() }
    : null
}

/** What an address has asked for last. Whoever may not join is told so. */
export function useWishedCall(): WishedCall | null {
  const { key: visit, pathname, search, state } = useLocation()
  const [seenVisit, setSeenVisit] = useState('')
  const [wished, setWished] = useState<WishedCall | null>(null)
  if (visit !== seenVisit) {
    setSeenVisit(visit)
    const asked = wishedCall(search, state)
    if (asked) setWished(asked)
  }

  const permission = wished?.channelId ? 'meetings.chat.create' : 'meetings.externalchat.update'
  const mayJoin = useCan(permission)
  const tellMissing = useMissingRight()
  const navigate = useNavigate()
  const settle = useEffectEvent(() => {
    if (!wished) return
    if (!mayJoin) tellMissing(permission)
    // One press asks once: whoever comes back to this address only wants to read.
    void navigate({ pathname, search }, { replace: true, state: ANSWERED })
  })
  useEffect(() => settle(), [wished])
  return mayJoin ? wished : null
}

/** `join` comes with the call's conversation. It is called then, if the person still waits for it. */
export function useJoin(wished: WishedCall | null, join: false | undefined | ((call: CallToJoin) => void)): void {
  const isThere = Boolean(join)
  const joinIfAwaited = useEffectEvent(() => {
    if (join && wished?.isAwaited()) join(wished)
  })
  useEffect(() => joinIfAwaited(), [wished, isThere])
}
