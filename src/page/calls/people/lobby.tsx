import type { LobbyEntry } from '@velto/api-client'
import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { PersonRow, Section } from './section'

type Decide = (entryId: string, admit: boolean) => Promise<void>

export function Lobby({ lobby, onDecide }: { lobby: LobbyEntry[]; onDecide: Decide }) {
  const t = useTranslate()
  if (lobby.length === 0) return null
  return (
    <Section title={t('meetings.call.lobbyTitle', { count: lobby.length })}>
      {lobby.map(entry => (
        <PersonRow
          key={entry.id}
          name={entry.name}
          note={t(entry.colleague ? 'meetings.call.lobbyColleague' : 'meetings.call.lobbyGuest')}
        >
          <LobbyButtons entry={entry} onDecide={onDecide} />
        </PersonRow>
      ))}
    </Section>
  )
}

export function LobbyButtons({ entry: { id, name }, onDecide }: { entry: LobbyEntry; onDecide: Decide }) {
  const t = useTranslate()
  const [deciding, setDeciding] = useState(false)
  function decide(admit: boolean) {
    setDeciding(true)
    void onDecide(id, admit).finally(() => setDeciding(false))
  }
  return (
    <>
      <Button
        size="sm"
        aria-label={t('meetings.call.tiles.admitName', { name })}
        disabled={deciding}
        onClick={() => decide(true)}
      >
        {t('meetings.call.admit')}
      </Button>
      <Button
        variant="secondary"
        size="sm"
        aria-label={t('meetings.call.tiles.denyName', { name })}
        disabled={deciding}
        onClick={() => decide(false)}
      >
        {t('meetings.call.deny')}
      </Button>
    </>
  )
}
