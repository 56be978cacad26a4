import { useTranslate } from '../../i18n'
import { Skeleton } from '../../kit'

export function LoadingMessages() {
  const t = useTranslate()
  return (
    <div role="status" aria-label={t('states.loading')} className="flex flex-col gap-2.5 pt-3">
      <Skeleton />
      <Skeleton className="max-w-3/4" />
      <Skeleton className="max-w-1/2" />
    </div>
  )
}
