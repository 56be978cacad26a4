import { useMutation } from '@tanstack/react-query'
import type { JoinProvider } from '@velto/api-client'
import { ArrowUpRight, Video } from 'lucide-react'
import { useNavigate } from 'react-router'
import { getClient } from '../api'
import { withId } from '../api/readers'
import { useTranslate } from '../i18n'
import { Button, ButtonLink, type ButtonLook, EndKept, FailureLine, ifStillWaiting, Notice } from '../kit'
import { chatRoute, toJoin } from '../routes/links'
import { useMeetingsCan } from '../session'
import { useMissingRight } from './missing-right'
import { joinProviderLabelKey } from './vocabulary'

export function isHttpsUrl(text: string): boolean {
  return URL.parse(text)?.protocol === 'https:'
}

interface JoinButtonProps {
  provider: JoinProvider
  url: string
  compact: boolean
  /** It stands out from its surroundings, as for a call that is on now. */
  isMain?: boolean
  meetingId?: string
  everyoneWaits?: boolean | undefined
}

/** Joins a meeting, whichever provider holds it. */
export function JoinButton({ provider, url, compact, isMain = !compact, meetingId, everyoneWaits }: JoinButtonProps) {
  const t = useTranslate()
  const look = { variant: isMain ? 'primary' : 'secondary', size: isMain && !compact ? 'lg' : 'sm' } as const
  if (provider === 'velto' && meetingId) {
    return (
      <ChannelJoinButton meetingId={meetingId} compact={compact} look={look} everyoneWaits={everyoneWaits === true} />
    )
  }
  if (!isHttpsUrl(url)) {
    return compact ? (
      <span className="text-xs text-muted">{t('meetings.join.none.short')}</span>
    ) : (
      <Notice variant="info" title={t('meetings.join.none.title')}>
        {t('meetings.join.none.description')}
      </Notice>
    )
  }
  // Whoever types a link need not have chosen a service for it.
  const service = t(joinProviderLabelKey(provider === 'none' ? 'custom' : provider))
  const label = t('meetings.join.action', { provider: service })
  const link = (
    <ButtonLink
      {...look}
      href={url.trim()}
      target="_blank"
      rel="noopener noreferrer"
      title={label}
      trailingIcon={<ArrowUpRight aria-hidden="true" className="rtl:-scale-x-100" />}
    >
      {/* A narrow table has no room for the longest. */}
      <EndKept className="in-[td]:@max-5xl:max-w-36">{label}</EndKept>
    </ButtonLink>
  )
  if (compact) return link
  return (
    <div className="flex flex-col items-start gap-2">
      {link}
      <p className="text-sm text-muted">{t('meetings.join.hostedElsewhere', { provider: service })}</p>
      <p dir="ltr" className="text-xs break-all text-subtle">
        {url.trim()}
      </p>
    </div>
  )
}

interface ChannelJoinButtonProps {
  meetingId: string
  compact: boolean
  look: ButtonLook
  everyoneWaits: boolean
}

/** Built-in calls are held in the meeting's conversation, so the button navigates there, and the chat opens the call. */
function ChannelJoinButton({ meetingId, compact, look, everyoneWaits }: ChannelJoinButtonProps) {
  const t = useTranslate()
  const navigate = useNavigate()
  const mayRead = useMeetingsCan('chat', 'read')
  const tellMissing = useMissingRight()
  const join = useMutation({
    mutationFn: () => getClient().meetings.chat.meetingChannel(meetingId).then(withId),
  })
  function openConversation() {
    // The chat would only say so too, in place of the meeting.
    if (!mayRead) return tellMissing('meetings.chat.read')
    // Passed to `mutate`, the callback is dropped with the button: a late answer pulls nobody from another screen.
    join.mutate(undefined, {
      onSuccess: ifStillWaiting(({ id }) => {
        void navigate(chatRoute('channel', id), { state: toJoin({ kind: 'video', isRunning: false }) })
      }),
    })
  }
  const button = (
    <Button {...look} loading={join.isPending} leadingIcon={<Video aria-hidden="true" />} onClick={openConversation}>
      {t('meetings.join.veltoAction')}
    </Button>
  )
  if (compact) return button
  return (
    <div className="flex flex-col items-start gap-2">
      {button}
      {join.isError && <FailureLine>{t('meetings.call.failed')}</FailureLine>}
      <p className="text-sm text-muted">{t('meetings.join.veltoHosted')}</p>
      {everyoneWaits && <p className="text-sm text-muted">{t('meetings.join.everyoneWaitsOn')}</p>}
    </div>
  )
}
