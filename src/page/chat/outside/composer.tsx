import type { ExternalConversation } from '@velto/api-client'
import { useCall } from '../../calls'
import { describeApiError } from '../../errors'
import { useI18n } from '../../i18n'
import { externalApi } from '../../messaging/chat-api'
import { MessageComposer } from '../../messaging/composer'
import { OutgoingFiles, useAttach } from '../../messaging/composer/outgoing-files'
import { schedulePath } from '../../routes/links'
import { useMeetingsCan } from '../../session'
import { FootNote } from '../conversation/frame'
import { Stranded } from '../conversation/stranded'
import { namedConversation, outsideDraftKey } from './records'
import { postToOutsider, sendFileToOutsider } from './writes'

interface ExternalComposerProps {
  conversation: ExternalConversation
  /** Why nothing can be written; shown instead of the composer. */
  noteKey: string | undefined
  /** Texts and files only, for the panel of a call. */
  brief?: boolean
}

export function ExternalComposer({ conversation, noteKey, brief = false }: ExternalComposerProps) {
  const { t, locale } = useI18n()
  const { covering } = useCall()
  const canSchedule = useMeetingsCan('meetings', 'create')
  const { id } = conversation
  const api = externalApi()
  const draftKey = outsideDraftKey(id)
  const named = namedConversation(conversation)
  const attach = useAttach(draftKey, named, file =>
    sendFileToOutsider(id, file, () => api.uploadAttachment(id, file, file.name)),
  )
  const more = !brief && {
    onVoiceNote: (audio: Blob, durationMs: number) =>
      sendFileToOutsider(id, audio, () => api.uploadVoiceNote(id, audio, durationMs)),
    onSuggest: async () => (await api.suggestReply(id, locale)).suggestions,
    scheduleHref: canSchedule ? schedulePath() : undefined,
  }
  return (
    <div className="shrink-0">
      <OutgoingFiles conversationId={draftKey} onRetry={attach} />
      {noteKey ? (
        <>
          <Stranded draftKey={draftKey} />
          <FootNote>{t(noteKey)}</FootNote>
        </>
      ) : (
        <div className="mx-3 mb-3">
          <MessageComposer
            draftKey={draftKey}
            conversation={named}
            placeholder={t('meetings.externalChat.composerPlaceholder', { name: named.name })}
            people={[]}
            takesFocus={brief}
            onSend={body => postToOutsider(id, body)}
            onAttach={attach}
            covered={covering}
            describeFailure={error =>
              describeApiError(error, t, { fallbackKey: 'meetings.externalChat.sendFailed' }).message
            }
            {...more}
          />
        </div>
      )}
    </div>
  )
}
