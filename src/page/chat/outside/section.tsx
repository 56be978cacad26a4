import type { ExternalConversation } from '@velto/api-client'
import { searchFor, useTranslate } from '../../i18n'
import { Card, SectionCard } from '../../kit'
import { useMeetingsCan } from '../../session'
import { ListSection } from '../list/list-parts'
import { useShowsRows } from '../list/row-count'
import { ExternalBlockedList } from './blocked-list'
import { ListedConversation, ManagedConversation } from './conversation-rows'
import { ExternalInviteComposer } from './invite-composer'
import { useExternalChatSettings, useExternalConversations, useExternalInvitations } from './queries'
import { nameOf } from './records'
import { ExternalRequestCard } from './request-card'
import { SwitchedOff } from './switched-off'

interface ExternalChatSectionProps {
  selectedId: string | null
  onSelect: (conversation: ExternalConversation) => void
  /** "list" sits under the team's conversations; "manage" fills a screen. */
  variant?: 'manage' | 'list'
  /** Shows only the people whose name holds it. */
  query?: string
}

/** What a person has going with other companies. */
export function ExternalChatSection({
  selectedId,
  onSelect,
  variant = 'manage',
  query = '',
}: ExternalChatSectionProps) {
  const t = useTranslate()
  const mayRead = useMeetingsCan('externalchat', 'read')
  const mayInvite = useMeetingsCan('externalchat', 'create')
  const { isOn, isKnown, isLoading } = useExternalChatSettings()
  const invitations = useExternalInvitations(mayRead && isOn)
  const listed = useExternalConversations(mayRead && isOn).data ?? []
  const isFound = searchFor(query)
  const conversations = listed.filter(conversation => isFound(nameOf(conversation.with)))
  const requests = (invitations.data ?? []).filter(({ from }) => isFound(nameOf(from)))
  const count = requests.length + conversations.length
  useShowsRows(isOn ? count : 0)
  if (!mayRead) return null

  const heading = t('meetings.externalChat.heading')
  const isEmpty = count === 0
  const Row = variant === 'list' ? ListedConversation : ManagedConversation
  const entries = (
    <>
      {requests.map(request => (
        <ExternalRequestCard key={request.id} request={request} />
      ))}
      {conversations.map(conversation => (
        <Row
          key={conversation.id}
          conversation={conversation}
          isCurrent={conversation.id === selectedId}
          onSelect={() => onSelect(conversation)}
        />
      ))}
    </>
  )

  if (variant === 'list') return isOn && !isEmpty && <ListSection label={heading}>{entries}</ListSection>
  if (isKnown && !isOn) {
    return (
      <SectionCard level={2} title={heading}>
        <SwitchedOff />
      </SectionCard>
    )
  }
  return (
    <>
      <SectionCard level={2} title={heading}>
        {entries}
        {isEmpty && !isLoading && !invitations.isLoading && (
          <p className="text-muted">{t('meetings.externalChat.empty')}</p>
        )}
      </SectionCard>
      {mayInvite && (
        <Card>
          <ExternalInviteComposer />
        </Card>
      )}
      <ExternalBlockedList />
    </>
  )
}
