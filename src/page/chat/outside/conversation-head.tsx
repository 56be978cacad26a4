import type { CallKind, ExternalConversation } from '@velto/api-client'
import { Phone, Video } from 'lucide-react'
import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { IconButton } from '../../kit'
import { PresenceAvatar } from '../../messaging/presence'
import { RetryLine } from '../../messaging/retry-line'
import { BackToList, HEAD, HeadTitle } from '../conversation/frame'
import { AskFirst } from './ask-first'
import { nameOf } from './records'
import { useEndExternalConversation } from './writes'

interface ExternalHeadProps {
  conversation: ExternalConversation
  canWrite: boolean
  /** A call is being started or joined. */
  busy: boolean
  onCall: (kind: CallKind) => void
  onBack: () => void
}

export function ExternalHead({
  conversation: { id, with: person },
  canWrite,
  busy,
  onCall,
  onBack,
}: ExternalHeadProps) {
  const t = useTranslate()
  const [ending, setEnding] = useState(false)
  const end = useEndExternalConversation()
  const name = nameOf(person)
  const call = { size: 'sm', disabled: busy } as const
  return (
    <>
      <header className={HEAD}>
        <BackToList onClick={onBack} />
        <PresenceAvatar name={name} size="md" />
        <HeadTitle name={name} line={`${t('meetings.externalChat.outsideBadge')} · ${person.email}`} />
        {canWrite && (
          <>
            <IconButton {...call} label={t('meetings.call.start')} icon={<Phone />} onClick={() => onCall('audio')} />
            <IconButton
              {...call}
              label={t('meetings.call.startVideo')}
              icon={<Video />}
              onClick={() => onCall('video')}
            />
            <AskFirst
              label={t('meetings.externalChat.end.action')}
              confirmLabel={t('meetings.externalChat.end.confirm')}
              asking={ending}
              onAsking={setEnding}
              busy={end.isPending}
              onConfirm={() => end.mutate(id)}
              className="text-muted! max-sm:hidden"
            />
          </>
        )}
      </header>
      {end.isError && <RetryLine className="mx-5 my-2">{t('meetings.externalChat.admin.endFailed')}</RetryLine>}
    </>
  )
}
