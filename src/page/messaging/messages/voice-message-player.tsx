import type { ChatAttachment } from '@velto/api-client'
import { Mic, Play } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, catchFocus } from '../../kit'
import { downloadAttachment, type FetchBytes, useSource } from '../attachments/bytes'
import { formatDuration } from '../composer/format-duration'
import { CardText, CardTile, INVERSE_BUTTON } from './card'

interface VoiceMessagePlayerProps {
  attachment: ChatAttachment
  inverse: boolean
  fetchBytes?: FetchBytes | undefined
}

/** A voice message is fetched when somebody wants to hear it. */
export function VoiceMessagePlayer({ attachment, inverse, fetchBytes = downloadAttachment }: VoiceMessagePlayerProps) {
  const t = useTranslate()
  const [state, setState] = useState<'idle' | 'loading' | 'failed'>('idle')
  const [audio, setAudio] = useState<Blob | null>(null)
  const player = useRef<HTMLDivElement>(null)
  const source = useSource(audio)
  const length = formatDuration(attachment.durationMs ?? 0)
  const label = t('meetings.chat.voice.play', { length })

  async function load() {
    setState('loading')
    try {
      const bytes = await fetchBytes(attachment.id)
      setAudio(bytes.type ? bytes : bytes.slice(0, bytes.size, attachment.contentType))
      setState('idle')
    } catch {
      setState('failed')
    }
  }

  // The player replaces the play button, so it takes over the focus.
  useEffect(() => {
    if (audio) catchFocus(player.current?.querySelector('audio'))
  }, [audio])

  return (
    <div ref={player} className="flex flex-wrap items-center gap-x-3 gap-y-2 py-0.5">
      <CardTile icon={Mic} tone={inverse ? 'inverse' : 'plain'} />
      <CardText title={t('meetings.chat.voice.label')} note={<bdi dir="ltr">{length}</bdi>} inverse={inverse} />
      {audio ? (
        // oxlint-disable-next-line jsx-a11y/media-has-caption -- nobody wrote down what was said
        <audio ref={source} controls autoPlay aria-label={label} className="h-9 w-56 max-w-full" />
      ) : (
        <Button
          variant="secondary"
          size="sm"
          aria-label={state === 'failed' ? undefined : label}
          loading={state === 'loading'}
          leadingIcon={<Play aria-hidden="true" />}
          onClick={() => void load()}
          className={`ms-2 ${inverse ? INVERSE_BUTTON : ''}`}
        >
          {t(state === 'failed' ? 'meetings.chat.voice.loadFailed' : 'meetings.chat.voice.listen')}
        </Button>
      )}
    </div>
  )
}
