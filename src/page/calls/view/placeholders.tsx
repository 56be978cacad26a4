import type { CallInvitee, LobbyEntry } from '@velto/api-client'
import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { LobbyButtons } from '../people/lobby'
import type { CallActions } from './actions'
import { PlaceholderTile } from './tiles'

const RING_AGAIN_MS = 5000

export function LobbyTile({ entry, actions }: { entry: LobbyEntry; actions: CallActions | undefined }) {
  const t = useTranslate()
  return (
    <PlaceholderTile
      name={entry.name}
      label={entry.colleague ? entry.name : t('meetings.call.guest', { name: entry.name })}
      status={t('meetings.call.tiles.inLobby')}
      actions={actions && <LobbyButtons entry={entry} onDecide={actions.decide} />}
    />
  )
}

interface InviteeTileProps {
  invitee: CallInvitee
  ringing: boolean
  onRingAgain: (() => void) | undefined
}

export function InviteeTile({ invitee: { name, state }, ringing, onRingAgain }: InviteeTileProps) {
  const t = useTranslate()
  const quietKey = state === 'declined' ? 'meetings.call.tiles.declined' : 'meetings.call.tiles.notJoined'
  return (
    <PlaceholderTile
      name={name}
      ringing={ringing}
      status={t(ringing ? 'meetings.call.tiles.ringing' : quietKey)}
      actions={
        onRingAgain && (
          <Button
            variant="secondary"
            size="sm"
            aria-label={t('meetings.call.tiles.ringAgainName', { name })}
            onClick={onRingAgain}
          >
            {t('meetings.call.tiles.ringAgain')}
          </Button>
        )
      }
    />
  )
}

/** Who was rung again a moment ago: they count as ringing before a poll says so. */
export function useRungAgain(): [ids: string[], mark: (userId: string) => void] {
  const [ids, setIds] = useState<string[]>([])
  function mark(userId: string) {
    setIds(held => [...held, userId])
    setTimeout(() => setIds(held => held.slice(1)), RING_AGAIN_MS)
  }
  return [ids, mark]
}
