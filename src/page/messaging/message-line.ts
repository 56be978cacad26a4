import type { ChatMessage } from '@velto/api-client'
import type { I18nContext } from '../i18n'
import { oneLine, plainPreview } from './markup'

/** The body as one line of plain text. A file name is not parsed as markup. */
export function bodyLine({ kind, body }: ChatMessage): string {
  if (kind === 'voice') return ''
  return kind === 'file' ? oneLine(body ?? '') : plainPreview(body ?? '')
}

/** A message in one line, whatever its kind. */
export const messageLine = (message: ChatMessage, t: I18nContext['t']): string =>
  message.kind === 'voice' ? t('meetings.chat.voice.label') : bodyLine(message) || (message.attachment?.name ?? '')
