import { useTranslate } from '../../i18n'
import { Button, SectionCard } from '../../kit'
import { RetryLine } from '../../messaging/retry-line'
import { useMeetingsCan } from '../../session'
import { PersonLines } from './person-lines'
import { useExternalBlocks } from './queries'
import { useUnblockExternalSender } from './writes'

export function ExternalBlockedList() {
  const t = useTranslate()
  const mayUnblock = useMeetingsCan('externalchat', 'update')
  const blocks = useExternalBlocks(useMeetingsCan('externalchat', 'read')).data ?? []
  const unblock = useUnblockExternalSender()
  if (blocks.length === 0) return null
  return (
    <SectionCard level={2} title={t('meetings.externalChat.request.blockedTitle', { count: blocks.length })}>
      <ul className="-my-2 divide-y">
        {blocks.map(block => (
          <li key={block.id} className="flex items-center justify-between gap-3 py-2">
            <PersonLines person={block} strong />
            {mayUnblock && (
              <Button
                variant="secondary"
                size="sm"
                aria-description={block.email}
                loading={unblock.isPending}
                onClick={() => unblock.mutate(block.id)}
              >
                {t('meetings.externalChat.request.unblock')}
              </Button>
            )}
          </li>
        ))}
      </ul>
      {unblock.isError && <RetryLine className="mt-2">{t('meetings.externalChat.sendFailed')}</RetryLine>}
    </SectionCard>
  )
}
