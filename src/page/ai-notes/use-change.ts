import type { UseMutationOptions } from '@tanstack/react-query'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { useMutationOnce } from '../writes/use-mutation-once'
import { useToastAfterLeaving } from '../writes/use-write'

/** A change of a note. If it fails once the note has been closed, a toast tells it. */
export function useChange<Answer, Input = void>(options: Omit<UseMutationOptions<Answer, Error, Input>, 'onError'>) {
  const { t, has } = useI18n()
  const tellIfGone = useToastAfterLeaving()
  return useMutationOnce({
    ...options,
    onError(error) {
      const description = apiErrorMessage(error, t, has)
      tellIfGone({ variant: 'danger', title: t('meetings.notes.changeFailed'), description })
    },
  })
}
