import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { RetryLine } from '../../messaging/retry-line'

interface EarlierMessagesProps {
  hasMore: boolean
  loading: boolean
  load: () => Promise<void>
}

/** The button above the oldest loaded message. */
export function EarlierMessages({ hasMore, loading, load }: EarlierMessagesProps) {
  const t = useTranslate()
  const [state, setState] = useState<'untouched' | 'asked' | 'failed'>('untouched')

  function ask() {
    setState('asked')
    load().catch(() => setState('failed'))
  }

  // Once used, the empty row outlasts the button: it takes over the focus, and the text below stays where it is.
  if (!hasMore && state === 'untouched') return null
  return (
    <div className="mt-3 flex min-h-(--control-height-sm) justify-center">
      {state === 'failed' ? (
        <RetryLine onRetry={ask}>{t('meetings.chat.historyFailed')}</RetryLine>
      ) : (
        hasMore && (
          <Button variant="ghost" size="sm" loading={loading} onClick={ask}>
            {t('meetings.chat.loadEarlier')}
          </Button>
        )
      )}
    </div>
  )
}
