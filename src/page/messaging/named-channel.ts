import type { ChatChannel } from '@velto/api-client'
import { useTranslate } from '../i18n'
import { chatRoute } from '../routes/links'
import type { NamedConversation } from './failure-toast'

export function useNamedChannel({ id, name }: Pick<ChatChannel, 'id' | 'name'>): NamedConversation {
  const t = useTranslate()
  return { name: name || t('meetings.chat.unnamedChannel'), route: chatRoute('channel', id) }
}
