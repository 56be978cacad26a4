import { useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { useToastAfterLeaving } from '../meetings-common/use-write'

/** `useMutation` for a change of a note. If it fails once the note has been closed, a toast tells it. */
export function useChange<Answer, Input = void>(options: UseMutationOptions<Answer, Error, Input>) {
  const { t, has } = useI18n()
  const tellIfGone = useToastAfterLeaving()
  return useMutation({
    ...options,
    onError: error =>
      tellIfGone({
        variant: 'danger',
        title: t('meetings.notes.changeFailed'),
        description: apiErrorMessage(error, t, has),
      }),
  })
}
