import { X } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { IconButton } from '../../kit'
import { quoteInDraft, useDraft } from '../../messaging/drafts'
import { messageLine } from '../../messaging/message-line'
import { useMessagesIn } from '../../messaging/store'

/** The message that the next one will quote. */
export function QuoteBar({ draftKey }: { draftKey: string }) {
  const t = useTranslate()
  const { quoted: picked } = useDraft(draftKey)
  // Its author may have changed or deleted it since.
  const quoted = useMessagesIn(picked?.channelId ?? '').find(({ id }) => id === picked?.id) ?? picked
  if (!quoted) return null
  const name = quoted.authorName || t('meetings.chat.unknownAuthor')
  return (
    <div className="mx-3 mb-2 flex [anchor-name:--quote] items-center gap-2 rounded-md border-s-2 border-accent bg-surface-sunken py-1 ps-3 pe-1 text-xs">
      <div className="flex min-w-0 flex-1 flex-col items-start">
        <p className="max-w-full truncate font-semibold">{t('meetings.chat.quote.replyingTo', { name })}</p>
        <p dir="auto" className="max-w-full truncate text-muted">
          {quoted.deleted ? t('meetings.chat.deletedMessage') : messageLine(quoted, t)}
        </p>
      </div>
      <IconButton size="sm" label={t('common.cancel')} icon={<X />} onClick={() => quoteInDraft(draftKey, undefined)} />
    </div>
  )
}
