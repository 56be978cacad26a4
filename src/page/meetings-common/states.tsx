import type { UseQueryResult } from '@tanstack/react-query'
import { useOnline } from '../api'
import { describeMeetingsError } from '../errors'
import { useTranslate } from '../i18n'
import { Button, Notice } from '../kit'

/** What the meetings screens show when they are offline or a request fails. */

export function OfflineNotice() {
  const t = useTranslate()
  return useOnline() ? null : <Notice variant="warning" title={t('states.offline')} />
}

interface LoadFailureProps {
  query: Pick<UseQueryResult, 'error' | 'isFetching' | 'refetch'>
  fallbackKey: string
  canRetry?: boolean
}

/** Shown while the query's last read has failed. Render it above the data, which a failed refetch leaves in place. */
export function LoadFailure({ query, fallbackKey, canRetry = true }: LoadFailureProps) {
  const t = useTranslate()
  if (!query.error) return null
  return (
    <Notice variant="danger" title={t('states.errorTitle')}>
      <p>{describeMeetingsError(query.error, t, fallbackKey).message}</p>
      {canRetry && <RetryButton query={query} />}
    </Notice>
  )
}

export function RetryButton({ query }: Pick<LoadFailureProps, 'query'>) {
  const t = useTranslate()
  return (
    <Button
      variant="secondary"
      size="sm"
      className="mt-2"
      loading={query.isFetching}
      onClick={() => void query.refetch()}
    >
      {t('states.errorRetry')}
    </Button>
  )
}
