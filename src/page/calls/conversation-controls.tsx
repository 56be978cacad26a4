import { useQuery } from '@tanstack/react-query'
import type { CallKind, ChatChannel } from '@velto/api-client'
import { Phone, Video } from 'lucide-react'
import type { ReactNode } from 'react'
import { useIsLooking } from '../desktop/visibility'
import { useTranslate } from '../i18n'
import { Button, IconButton } from '../kit'
import { useMeetingsCan } from '../session'
import { useCall } from './context'
import { activeCallQuery } from './queries'

/** For a conversation's head. */
export function CallButtons({ channel }: { channel: ChatChannel }) {
  const t = useTranslate()
  const { callChannel } = useCall()
  if (!useMeetingsCan('chat', 'create')) return null
  return (
    <>
      <IconButton
        size="sm"
        label={t('meetings.call.start')}
        icon={<Phone />}
        onClick={() => callChannel(channel, 'audio')}
      />
      <IconButton
        size="sm"
        label={t('meetings.call.startVideo')}
        icon={<Video />}
        onClick={() => callChannel(channel, 'video')}
      />
    </>
  )
}

/** Offers the call that runs in a conversation. */
export function RunningCallBanner({ channel }: { channel: ChatChannel }) {
  const mayCall = useMeetingsCan('chat', 'create')
  const { covering } = useCall()
  return mayCall && !covering && <Banner channel={channel} />
}

function Banner({ channel }: { channel: ChatChannel }) {
  const t = useTranslate()
  const { callChannel } = useCall()
  const call = useQuery({ ...activeCallQuery(channel.id), enabled: useIsLooking() }).data?.call
  if (!call) return null
  return (
    <LiveCallBanner kind={call.kind} text={t('meetings.call.inProgress', { count: call.people })}>
      <Button size="sm" onClick={() => callChannel(channel, call.kind, true)}>
        {t('meetings.call.join')}
      </Button>
    </LiveCallBanner>
  )
}

interface LiveCallBannerProps {
  kind: CallKind
  text: string
  hint?: ReactNode
  /** The way into the call. */
  children: ReactNode
}

export function LiveCallBanner({ kind, text, hint, children }: LiveCallBannerProps) {
  const Icon = kind === 'video' ? Video : Phone
  return (
    <div className="mx-3 mt-3 flex items-center gap-2.5 rounded-lg border border-success-line bg-success py-1.5 ps-3 pe-1.5">
      <Icon aria-hidden="true" className="size-4.5 shrink-0 text-success-text" />
      <p role="status" className="line-clamp-3 min-w-0 flex-1 text-sm font-medium wrap-anywhere">
        {text}
        {hint && <span className="block text-xs font-normal">{hint}</span>}
      </p>
      {children}
    </div>
  )
}
