import { useQuery } from '@tanstack/react-query'
import type { ChatChannel } from '@velto/api-client'
import { useEffect } from 'react'
import { useTranslate } from '../../i18n'
import { FileChip } from '../../messaging/attachments'
import { RetryLine } from '../../messaging/retry-line'
import { useDeletionsIn } from '../../messaging/store'
import { sharedFilesQuery } from '../queries'
import { DetailsSection } from './details-section'

const SHOWN_FILES = 8

export function SharedFiles({ channel: { id, lastMessage, lastMessageSeq } }: { channel: ChatChannel }) {
  const t = useTranslate()
  const { data, isLoading, isError, refetch } = useQuery(sharedFilesQuery(id))
  const newestFile = lastMessage?.kind === 'file' ? lastMessageSeq : 0
  // A file goes with its message.
  const deletions = useDeletionsIn(id)
  useEffect(() => {
    // A read that is on its way may have missed this change, so it doesn't count.
    if (newestFile > 0 || deletions > 0) void refetch()
  }, [newestFile, deletions, refetch])
  const files = data?.items.slice(0, SHOWN_FILES) ?? []
  return (
    <DetailsSection title={t('meetings.chat.files.shared')}>
      {files.length > 0 ? (
        <ul className="flex flex-col gap-2.5">
          {files.map(attachment => (
            <li key={attachment.id}>
              <FileChip attachment={attachment} small />
            </li>
          ))}
        </ul>
      ) : isError ? (
        <RetryLine onRetry={() => void refetch()}>{t('meetings.chat.files.listFailed')}</RetryLine>
      ) : (
        <p className="text-xs text-muted">{t(isLoading ? 'states.loading' : 'meetings.chat.files.none')}</p>
      )}
    </DetailsSection>
  )
}
