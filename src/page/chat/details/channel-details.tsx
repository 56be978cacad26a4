import type { ChatChannel } from '@velto/api-client'
import { BellOff, Calendar, CalendarPlus, Lock, type LucideIcon, Pin, Users, X } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import { ChannelNotes } from '../../ai-notes/components/channel-notes'
import { RecordBoundary } from '../../errors'
import { useTranslate } from '../../i18n'
import { Button, ButtonLink, FailureLine, IconButton } from '../../kit'
import { ChannelAvatar } from '../../messaging/presence'
import { workplaceLine } from '../../messaging/presence-lines'
import { useChat } from '../../messaging/store'
import { channelKindLabelKey, isKnownChannelKind } from '../../messaging/vocabulary'
import { schedulePath, upcomingMeetingPath } from '../../routes/links'
import { useMeetingsCan } from '../../session'
import { DetailsSection } from './details-section'
import { NextMeetingCard } from './next-meeting-card'
import { SharedFiles } from './shared-files'

interface ChannelDetailsProps {
  channel: ChatChannel
  onClose: () => void
  onShowMembers?: (() => void) | undefined
}

/** What belongs to a conversation besides its messages. */
export function ChannelDetails({ channel, onClose, onShowMembers }: ChannelDetailsProps) {
  const t = useTranslate()
  const canPrefer = useMeetingsCan('readstate', 'update')
  return (
    <aside
      aria-label={t('meetings.chat.details.title')}
      className="flex w-65 shrink-0 flex-col gap-5 overflow-y-auto border-s px-4 py-5"
    >
      {/* In a narrow window the panel takes room from the messages, so it has its own close button. */}
      <header className="-mt-2 -me-1 flex items-center justify-between min-[75rem]:hidden">
        <h2 className="text-sm font-medium text-muted">{t('meetings.chat.details.title')}</h2>
        <IconButton size="sm" label={t('common.close')} icon={<X />} onClick={onClose} />
      </header>
      <Identity channel={channel} />
      {canPrefer && <Preferences channel={channel} />}
      {onShowMembers && (
        <Button
          variant="secondary"
          size="sm"
          fullWidth
          className="shrink-0"
          leadingIcon={<Users aria-hidden="true" />}
          onClick={onShowMembers}
        >
          {t('meetings.chat.members.action')}
        </Button>
      )}
      <RecordBoundary>
        <NextMeetingCard channel={channel} />
      </RecordBoundary>
      <SharedFiles channel={channel} />
      <RecordBoundary>
        <ChannelNotes channelId={channel.id} />
      </RecordBoundary>
      {channel.meetingId && (
        <DetailsSection icon={Calendar} title={t('meetings.chat.details.meeting')}>
          <ButtonLink as={Link} to={upcomingMeetingPath(channel.meetingId)} variant="link">
            {t('meetings.chat.details.openMeeting')}
          </ButtonLink>
        </DetailsSection>
      )}
    </aside>
  )
}

function Identity({ channel }: { channel: ChatChannel }) {
  const t = useTranslate()
  const { presence } = useChat()
  const { kind, topic, muted, peerUserId } = channel
  const isPrivate = channel.visibility === 'private'
  const name = channel.name || t('meetings.chat.unnamedChannel')
  const peer = peerUserId ? presence.get(peerUserId) : undefined
  const kindName = isKnownChannelKind(kind) ? t(channelKindLabelKey(kind)) : ''
  const lines = [workplaceLine(peer, t), kindName, topic].filter(Boolean)
  return (
    <div className="flex flex-col items-center text-center">
      <ChannelAvatar kind={kind} name={name} presence={peer} size="lg" />
      <h2 className="mt-2.5 max-w-full text-lg tracking-(--tracking-tight) wrap-break-word">
        <bdi>{name}</bdi>
      </h2>
      {lines.map(line => (
        <p key={line} className="max-w-full text-xs text-muted wrap-break-word not-first-of-type:mt-1">
          <bdi>{line}</bdi>
        </p>
      ))}
      {(isPrivate || muted) && (
        <p className="mt-2 flex flex-wrap justify-center gap-x-3 text-xs text-subtle">
          {isPrivate && <Mark icon={Lock} label={t('meetings.chat.privateChannel')} />}
          {muted && <Mark icon={BellOff} label={t('meetings.chat.muted')} />}
        </p>
      )}
    </div>
  )
}

const Mark = ({ icon: Icon, label }: { icon: LucideIcon; label: string }) => (
  <span className="inline-flex items-center gap-1">
    <Icon aria-hidden="true" className="size-3" />
    {label}
  </span>
)

function Preferences({ channel: { id, pinned = false, muted } }: { channel: ChatChannel }) {
  const t = useTranslate()
  const { setPreferences } = useChat()
  const [failed, setFailed] = useState(false)

  function change(preferences: { pinned: boolean } | { muted: boolean }) {
    setFailed(false)
    setPreferences(id, preferences).catch(() => setFailed(true))
  }

  const schedule = t('meetings.chat.composer.schedule')
  return (
    <div className="flex flex-col items-center gap-2">
      <div className="flex gap-2">
        <IconButton
          variant="secondary"
          label={t(pinned ? 'meetings.chat.details.unpin' : 'meetings.chat.details.pin')}
          icon={<Pin />}
          aria-pressed={pinned}
          onClick={() => change({ pinned: !pinned })}
        />
        <ButtonLink
          as={Link}
          to={schedulePath()}
          variant="secondary"
          aria-label={schedule}
          title={schedule}
          className="w-(--control-height-md) px-0! [&>svg]:size-5! [&>svg]:stroke-[1.75]"
          leadingIcon={<CalendarPlus aria-hidden="true" />}
        />
        <IconButton
          variant="secondary"
          label={t(muted ? 'meetings.chat.details.unmute' : 'meetings.chat.details.mute')}
          icon={<BellOff />}
          aria-pressed={muted}
          onClick={() => change({ muted: !muted })}
        />
      </div>
      {failed && <FailureLine className="text-center">{t('meetings.chat.details.prefsFailed')}</FailureLine>}
    </div>
  )
}
