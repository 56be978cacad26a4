import type { ExternalConversation } from '@velto/api-client'
import { SidePanel } from '../../calls'
import { useTranslate } from '../../i18n'
import { useMeetingsCan } from '../../session'
import { ExternalComposer } from './composer'
import { ExternalMessages } from './messages'
import { useLiveExternalConversation } from './queries'

interface ExternalCallChatProps {
  conversation: ExternalConversation
  onClose: () => void
}

/** An outside conversation beside its call. */
export function ExternalCallChat({ conversation: picked, onClose }: ExternalCallChatProps) {
  const t = useTranslate()
  const conversation = useLiveExternalConversation(picked)
  const mayWrite = useMeetingsCan('externalchat', 'update')
  return (
    <SidePanel title={t('meetings.call.chatTitle')} closeLabel={t('meetings.call.chatClose')} onClose={onClose}>
      <ExternalMessages conversation={conversation} canWrite={mayWrite} brief />
      <ExternalComposer conversation={conversation} noteKey={mayWrite ? undefined : 'meetings.chat.readOnly'} brief />
    </SidePanel>
  )
}
