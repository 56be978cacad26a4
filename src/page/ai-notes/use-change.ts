import type { MeetingNote } from '@velto/api-client'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { type MutationOnceOptions, useMutationOnce } from '../writes/use-mutation-once'
import { useToastAfterLeaving } from '../writes/use-write'
import { useNotesAccess } from './access'
import { notesApi } from './notes-api'

type ChangeOptions<Answer, Input> = Omit<MutationOnceOptions<Answer, Input>, 'onError'>

/** A change of a note. If it fails once the note has been closed, a toast tells it. */
export function useChange<Answer, Input = void>(options: ChangeOptions<Answer, Input>) {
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

interface ChangeOfNow<Input> extends Omit<ChangeOptions<MeetingNote, Input>, 'mutationFn' | 'scope'> {
  noteId: string
  /** Given the note as the company holds it now. Answers with that note if nothing is left to change. */
  change: (now: MeetingNote, input: Input) => Promise<MeetingNote>
}

/** A change that depends on what the note holds, which may have been changed on another PC since it was shown. */
export function useChangeOfNow<Input = void>({ noteId, change, ...options }: ChangeOfNow<Input>) {
  const { door } = useNotesAccess()
  const readAndChange = async (input: Input) => change(await notesApi(door).get(noteId), input)
  return useChange({
    ...options,
    // In turn: each begins with what the one before has stored.
    scope: { id: `note/${noteId}` },
    mutationFn: readAndChange,
  })
}
