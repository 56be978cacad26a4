import { MessageCircle } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { isLooking, onLookingChange } from '../../desktop/visibility'
import { useTranslate } from '../../i18n'
import { Badge, Button } from '../../kit'
import { ignoreFailure } from '../../log'
import { useChat } from '../../messaging/store'

const CHAT_BAR_REFRESH_MS = 60_000

interface ChatBarProps {
  /** The drawer is open, and keeps the conversations current by itself. */
  open: boolean
  onOpen: () => void
}

/** Opens the chat drawer in a browser, where there is no rail. */
export function ChatBar({ open, onOpen }: ChatBarProps) {
  const t = useTranslate()
  const { totalUnread, refreshChannels } = useChat()
  const refreshedAt = useRef(-Infinity)

  useEffect(() => {
    if (open) return () => void (refreshedAt.current = -Infinity)
    const refresh = () => {
      if (!isLooking() || performance.now() - refreshedAt.current < CHAT_BAR_REFRESH_MS) return
      refreshedAt.current = performance.now()
      refreshChannels().catch(ignoreFailure('refreshing the conversations'))
    }
    refresh()
    return onLookingChange(refresh)
  }, [open, refreshChannels])

  return (
    <div className="sticky top-0 z-(--z-sticky) flex items-center gap-3 bg-surface px-4 py-2">
      <Button variant="secondary" size="sm" leadingIcon={<MessageCircle aria-hidden="true" />} onClick={() => onOpen()}>
        {t('meetings.chat.open')}
      </Button>
      {totalUnread > 0 && <Badge variant="accent">{t('meetings.chat.unreadCount', { count: totalUnread })}</Badge>}
      <p className="text-xs text-muted max-sm:hidden">{t('meetings.chat.deliveryNote')}</p>
    </div>
  )
}
