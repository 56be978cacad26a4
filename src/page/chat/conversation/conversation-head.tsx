import type { ChatChannel } from '@velto/api-client'
import { PanelRight, Users } from 'lucide-react'
import type { ReactNode } from 'react'
import { CallButtons } from '../../calls'
import { useTranslate } from '../../i18n'
import { Button, IconButton } from '../../kit'
import { ChannelAvatar } from '../../messaging/presence'
import { presenceLine } from '../../messaging/presence-lines'
import { useChat } from '../../messaging/store'
import { useMeetingsCan } from '../../session'
import { CloudMeetingButtons } from './cloud-meeting'
import { BackButton, HEAD, HeadTitle } from './frame'

interface ConversationHeadProps {
  channel: ChatChannel
  name: string
  lead?: ReactNode
  onShowMembers?: (() => void) | undefined
  detailsOpen: boolean
  onToggleDetails?: (() => void) | undefined
}

export function ConversationHead({ channel, name, lead, ...can }: ConversationHeadProps) {
  const { onShowMembers, detailsOpen, onToggleDetails } = can
  const t = useTranslate()
  const { presence } = useChat()
  const canWrite = useMeetingsCan('chat', 'create')
  const peer = channel.peerUserId ? presence.get(channel.peerUserId) : undefined
  const line = presenceLine(peer, t) || channel.topic
  return (
    <header className={HEAD}>
      {lead}
      <ChannelAvatar kind={channel.kind} name={name} presence={peer} size="md" />
      <HeadTitle name={name} line={line} />
      {onShowMembers && (
        <Button
          variant="ghost"
          size="sm"
          aria-label={t('meetings.chat.members.action')}
          leadingIcon={<Users aria-hidden="true" />}
          onClick={onShowMembers}
          className="text-muted!"
        >
          <span className="@max-xl:hidden">{t('meetings.chat.members.action')}</span>
        </Button>
      )}
      <CallButtons channel={channel} />
      {canWrite && <CloudMeetingButtons channelId={channel.id} name={name} />}
      {onToggleDetails && (
        <IconButton
          size="sm"
          label={t('meetings.chat.details.title')}
          icon={<PanelRight className="rtl:-scale-x-100" />}
          aria-pressed={detailsOpen}
          onClick={onToggleDetails}
        />
      )}
    </header>
  )
}

export function ThreadHead({ lead, onClose }: { lead?: ReactNode; onClose: () => void }) {
  const t = useTranslate()
  return (
    <header className={HEAD}>
      {lead}
      <BackButton onClick={onClose} className="-ms-2">
        {t('meetings.chat.backToChannel')}
      </BackButton>
      <h2 className="ms-2 truncate font-semibold">{t('meetings.chat.threadTitle')}</h2>
    </header>
  )
}
