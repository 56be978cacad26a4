import type { ChatChannel } from '@velto/api-client'
import type { I18nContext } from '../../i18n'
import { callRecordText } from '../call-record'

/** What stands under a conversation's name in the list. */
export function previewLine({ kind, topic, lastMessage }: ChatChannel, t: I18nContext['t']): string {
  if (!lastMessage) return topic
  const { call, deleted, authorName } = lastMessage
  if (lastMessage.kind === 'call' && !deleted) {
    return call ? callRecordText(call, t) : t('meetings.chat.callRecord.audio')
  }
  const text = deleted
    ? t('meetings.chat.deletedMessage')
    : lastMessage.kind === 'voice'
      ? t('meetings.chat.voice.label')
      : lastMessage.text
  if (kind === 'direct' || !authorName) return text
  return t('meetings.chat.list.preview', { author: authorName.split(' ')[0] ?? '', text })
}
