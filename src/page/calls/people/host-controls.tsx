import type { CallModeration, CallParticipant } from '@velto/api-client'
import { Hand, Mic } from 'lucide-react'
import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, IconButton } from '../../kit'
import { PersonRow, Section } from './section'

export type Moderate = (action: CallModeration, userId?: string) => void

/** `people` are those whom this host or co-host may moderate. */
export function HostControls({ people, onModerate }: { people: CallParticipant[]; onModerate: Moderate }) {
  const t = useTranslate()
  const [removing, setRemoving] = useState<string | null>(null)

  function remove(userId: string) {
    setRemoving(null)
    onModerate('remove', userId)
  }

  return (
    <Section title={t('meetings.call.hostControls.title')} data-testid="call-host-controls">
      <div className="flex flex-wrap gap-2">
        <Button variant="secondary" size="sm" onClick={() => onModerate('mute')}>
          {t('meetings.call.hostControls.muteAll')}
        </Button>
        <Button variant="secondary" size="sm" onClick={() => onModerate('lowerHand')}>
          {t('meetings.call.hostControls.lowerAll')}
        </Button>
      </div>
      {people.map(({ userId, name, guest, host, muted, handRaised }) => (
        <PersonRow key={userId} name={name} label={guest ? t('meetings.call.guest', { name }) : name}>
          {removing === userId ? (
            <>
              <Button variant="danger" size="sm" onClick={() => remove(userId)}>
                {t('meetings.call.hostControls.removeConfirm')}
              </Button>
              <Button variant="ghost" size="sm" autoFocus onClick={() => setRemoving(null)}>
                {t('common.cancel')}
              </Button>
            </>
          ) : (
            <>
              {handRaised && (
                <IconButton
                  size="sm"
                  label={t('meetings.call.hostControls.lowerHandOf', { name })}
                  icon={<Hand />}
                  onClick={() => onModerate('lowerHand', userId)}
                />
              )}
              {!muted && (
                <IconButton
                  size="sm"
                  label={t('meetings.call.hostControls.muteOf', { name })}
                  icon={<Mic />}
                  onClick={() => onModerate('mute', userId)}
                />
              )}
              {!host && (
                <Button variant="ghost" size="sm" onClick={() => setRemoving(userId)}>
                  {t('meetings.call.hostControls.remove')}
                </Button>
              )}
            </>
          )}
        </PersonRow>
      ))}
    </Section>
  )
}
