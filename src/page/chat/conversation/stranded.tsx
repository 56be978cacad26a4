import type { ChatChannel } from '@velto/api-client'
import { useTranslate } from '../../i18n'
import { VoiceNoteReview } from '../../messaging/composer/voice-note-review'
import { discardVoiceNote, useVoiceNote } from '../../messaging/composer/voice-notes'
import { useDraft, writeDraft } from '../../messaging/drafts'
import { useUnsentKeys } from '../../messaging/not-sent'
import { RetryLine } from '../../messaging/retry-line'

/** What was typed or recorded before writing there came to an end. It stays to be copied or heard until it is discarded. */
export function Stranded({ draftKey }: { draftKey: string }) {
  const t = useTranslate()
  const { text } = useDraft(draftKey)
  const note = useVoiceNote(draftKey)
  return (
    <>
      {text && (
        <RetryLine onDismiss={() => writeDraft(draftKey, '', [])} className="mx-5 mb-2">
          {t('meetings.chat.notSent.mark')}
          <span dir="auto" className="block max-h-32 overflow-y-auto whitespace-pre-wrap text-text">
            {text}
          </span>
        </RetryLine>
      )}
      {note && (
        <div className="mx-3 mb-3 rounded-xl border border-line">
          <VoiceNoteReview note={note} onDiscard={() => discardVoiceNote(draftKey)} />
        </div>
      )}
    </>
  )
}

/** The same for the conversations that the user has been taken out of. */
export function StrandedElsewhere({ channels }: { channels: readonly ChatChannel[] }) {
  const isGone = (draftKey: string) => {
    const [channelId] = draftKey.split('/')
    // Empty for a conversation with another company.
    return channelId && !channels.some(({ id }) => id === channelId)
  }
  return useUnsentKeys()
    .filter(isGone)
    .map(key => <Stranded key={key} draftKey={key} />)
}
