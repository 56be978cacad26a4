import { useTranslate } from '../../i18n'
import { Notice } from '../../kit'
import { useChat } from './context'

interface StallBanner {
  title: string
  description: string
  tone: 'warning' | 'danger'
}

const STALL_BANNERS = {
  unreachable: {
    title: 'meetings.chat.stalled.title',
    description: 'meetings.chat.stalled.description',
    tone: 'warning',
  },
  signedOut: {
    title: 'meetings.chat.stalled.signedOut.title',
    description: 'meetings.chat.stalled.signedOut.description',
    tone: 'warning',
  },
  refused: {
    title: 'meetings.chat.stalled.refused.title',
    description: 'meetings.chat.stalled.refused.description',
    tone: 'danger',
  },
  serverError: {
    title: 'meetings.chat.stalled.serverError.title',
    description: 'meetings.chat.stalled.serverError.description',
    tone: 'danger',
  },
} satisfies Record<string, StallBanner>

/** Says why the stream is stalled; renders nothing otherwise. */
export function ChatStallBanner({ className }: { className?: string }) {
  const t = useTranslate()
  const { stalled, stallReason } = useChat()
  if (!stalled || stallReason === 'none') return null
  const { title, description, tone } = STALL_BANNERS[stallReason]
  return (
    <Notice variant={tone} title={t(title)} className={className}>
      {t(description)}
    </Notice>
  )
}
