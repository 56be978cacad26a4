import type { ChatChannel } from '@velto/api-client'
import type { I18nContext } from '../../i18n'
import { callRecordText } from '../../messaging/call-record'

export interface PreviewLine {
  /** The author prefix, if one is needed. Separate from `text`, which may have the opposite direction. */
  lead: string
  text: string
}

/** The line under a conversation's name in the list. */
export function previewLine({ kind, topic, lastMessage }: ChatChannel, t: I18nContext['t']): PreviewLine {
  if (!lastMessage) return { lead: '', text: topic }
  const { call, deleted, authorName } = lastMessage
  if (lastMessage.kind === 'call' && !deleted) {
    return { lead: '', text: call ? callRecordText(call, t) : t('meetings.chat.callRecord.audio') }
  }
  const text = deleted
    ? t('meetings.chat.deletedMessage')
    : lastMessage.kind === 'voice'
      ? t('meetings.chat.voice.label')
      : lastMessage.text
  const author = kind === 'direct' ? '' : (authorName?.split(' ')[0] ?? '')
  return { lead: author && t('meetings.chat.list.preview', { author, text: '' }).trim(), text }
}
