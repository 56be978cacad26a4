import type { ExternalConversation } from '@velto/api-client'
import { useCall } from '../../calls'
import { describeApiError } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { externalApi } from '../../messaging/chat-api'
import { MessageComposer } from '../../messaging/composer'
import { OutgoingFiles, useAttach } from '../../messaging/composer/outgoing-files'
import { VoiceNoteReview } from '../../messaging/composer/voice-note-review'
import { discardVoiceNote, useVoiceNote } from '../../messaging/composer/voice-notes'
import { useDraft, writeDraft } from '../../messaging/drafts'
import { RetryLine } from '../../messaging/retry-line'
import { schedulePath } from '../../routes/links'
import { useMeetingsCan } from '../../session'
import { FootNote } from '../conversation/frame'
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
          <StrandedDraft draftKey={draftKey} />
          <StrandedVoiceNote draftKey={draftKey} />
          <FootNote>{t(noteKey)}</FootNote>
        </>
      ) : (
        <div className="mx-3 mb-3">
          <MessageComposer
            draftKey={draftKey}
            conversation={named}
            placeholder={t('meetings.externalChat.composerPlaceholder', { name: named.name })}
            people={[]}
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

/** What was typed when the conversation ended stays there to be copied. */
function StrandedDraft({ draftKey }: { draftKey: string }) {
  const t = useTranslate()
  const { text } = useDraft(draftKey)
  if (!text) return null
  return (
    <RetryLine onDismiss={() => writeDraft(draftKey, '', [])} className="mx-5 mb-2">
      {t('meetings.chat.notSent.mark')}
      <span dir="auto" className="block max-h-32 overflow-y-auto whitespace-pre-wrap text-text">
        {text}
      </span>
    </RetryLine>
  )
}

/** A recording that had not gone out by then can still be heard. Discarding it also clears the "Not sent" mark in the list. */
function StrandedVoiceNote({ draftKey }: { draftKey: string }) {
  const note = useVoiceNote(draftKey)
  if (!note) return null
  return (
    <div className="mx-3 mb-3 rounded-xl border border-line">
      <VoiceNoteReview note={note} onDiscard={() => discardVoiceNote(draftKey)} />
    </div>
  )
}
