import type { ChatMessage } from '@velto/api-client'
import { memo } from 'react'
import { useCall } from '../../calls'
import { usePeopleDirectory } from '../../company'
import { describeApiError } from '../../errors'
import { useI18n } from '../../i18n'
import { chatApi } from '../../messaging/chat-api'
import { MessageComposer } from '../../messaging/composer'
import { OutgoingFiles, useAttach } from '../../messaging/composer/outgoing-files'
import { draftKeyOf, type SendMessage } from '../../messaging/drafts'
import { useNamedChannel } from '../../messaging/named-channel'
import { useChatActions } from '../../messaging/store'
import { schedulePath } from '../../routes/links'
import { useMeetingsCan } from '../../session'
import { QuoteBar } from './quote-bar'

interface ConversationComposerProps {
  channelId: string
  name: string
  /** The open thread; messages are sent as replies to it. */
  thread: ChatMessage | null
}

const FAILURE_KEYS = { suggestion: 'meetings.chat.suggest.failed', voiceNote: 'meetings.chat.voice.sendFailed' }

/** Writes into one conversation or one thread. Memoised: the channel's record changes with every message. */
export const ConversationComposer = memo(function ConversationComposer({
  channelId: id,
  name,
  thread,
}: ConversationComposerProps) {
  const { t, locale } = useI18n()
  const { people } = usePeopleDirectory()
  const { send, sendFile, sendVoiceNote } = useChatActions()
  const { covering } = useCall()
  const canSchedule = useMeetingsCan('meetings', 'create')
  const conversation = useNamedChannel({ id, name })
  const attach = useAttach(id, conversation, file => sendFile(id, file))
  const draftKey = draftKeyOf(id, thread?.id)

  const sendText: SendMessage = (body, mentions, quoted) =>
    send(id, body, { parentMessageId: thread?.id, quoteMessageId: quoted?.id, mentions })

  const describeFailure = (error: unknown, what: keyof typeof FAILURE_KEYS) =>
    describeApiError(error, t, { fallbackKey: FAILURE_KEYS[what] }).message

  const inChannelOnly = !thread && {
    onAttach: attach,
    onVoiceNote: (recording: Blob, durationMs: number) => sendVoiceNote(id, recording, durationMs),
    onSuggest: async () => (await chatApi().suggestReply(id, locale)).suggestions,
  }
  return (
    <>
      {!thread && <OutgoingFiles conversationId={id} onRetry={attach} />}
      <QuoteBar draftKey={draftKey} />
      <div className="mx-3 mb-3">
        <MessageComposer
          draftKey={draftKey}
          conversation={conversation}
          placeholder={
            thread ? t('meetings.chat.replyPlaceholder') : t('meetings.chat.messagePlaceholder', { channel: name })
          }
          people={people}
          onSend={sendText}
          scheduleHref={canSchedule ? schedulePath() : undefined}
          covered={covering}
          describeFailure={describeFailure}
          {...inChannelOnly}
        />
      </div>
    </>
  )
})
