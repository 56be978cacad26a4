import type { ChatMessage } from '@velto/api-client'
import type { I18nContext } from '../../i18n'
import { plainPreview } from '../markup'

/** A message in one line of plain text. */
export function messageLine({ kind, body, attachment }: ChatMessage, t: I18nContext['t']): string {
  if (kind === 'voice') return t('meetings.chat.voice.label')
  return plainPreview(body ?? '') || (attachment?.name ?? '')
}
