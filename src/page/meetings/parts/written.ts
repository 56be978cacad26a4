import type { MeetingDetail } from '@velto/api-client'
import { VeltoApiError } from '@velto/api-client/errors'
import { finishBeforeLeaving, unsent, useUnsent } from '../../unsent'
import { readAgain, showSaved } from './cache'

/** A part of a meeting that people write on its page. */
interface Part<T> {
  storedIn: (detail: MeetingDetail) => T
  /** Sends the record, and answers with what is different about the meeting now. */
  save: (record: T, stored: MeetingDetail) => Promise<Partial<MeetingDetail>>
  isSame?: (a: T[keyof T], b: T[keyof T]) => boolean
}

/** A record as a person has it on screen, and as it was stored when they began to change it. */
interface Draft<T> {
  typed: T
  began: T
}

/**
 * What people write outlasts the screen, and never replaces a colleague's text unseen. Fields that the person hasn't
 * changed follow what is stored. If one that they have changed is no longer what they began with, the next save is
 * refused, and the one after it replaces it. Call this once for each part, at module level.
 */
export function writtenPart<T extends object>({ storedIn, save, isSame = Object.is }: Part<T>) {
  const drafts = unsent<Draft<T> | null>(null)
  // A save may outlast the screen that began it.
  const saving = unsent(false)
  const differ = (a: T, b: T) => (Object.keys(a) as (keyof T)[]).some(name => !isSame(a[name], b[name]))

  function over(stored: T, draft: Draft<T> | null): Draft<T> {
    const [typed, began] = [{ ...stored }, { ...stored }]
    for (const name of draft ? (Object.keys(stored) as (keyof T)[]) : []) {
      const isStored = isSame(draft!.typed[name], stored[name])
      const isChanged = !isSame(draft!.typed[name], draft!.began[name])
      // What equals the stored text stays as well: the rows of a list keep their ids, and so the cursor its place.
      if (isStored || isChanged) typed[name] = draft!.typed[name]
      if (!isStored && isChanged) began[name] = draft!.began[name]
    }
    return { typed, began }
  }

  return function useWritten(detail: MeetingDetail) {
    const { id } = detail.meeting
    const draft = over(storedIn(detail), useUnsent(drafts, id))

    /** The draft goes on from what is stored by now, with all that was changed since `began`. */
    function goOnFrom(stored: T, began?: T) {
      const latest = drafts.of(id)
      if (!latest) return
      const { typed } = over(stored, { typed: latest.typed, began: began ?? latest.began })
      drafts.put(id, { typed, began: stored })
    }

    async function saveDraft() {
      saving.put(id, true)
      try {
        const now = await readAgain(id)
        const stored = storedIn(now)
        const { typed, began } = over(stored, draft)
        if (differ(began, stored)) {
          goOnFrom(stored)
          throw new VeltoApiError({ code: 'conflict', status: 409, message: 'meetings.page.changedSince' })
        }
        const saved = await save(typed, now)
        showSaved(id, () => saved)
        goOnFrom(storedIn({ ...now, ...saved }), draft.typed)
      } finally {
        saving.put(id, false)
      }
    }

    return {
      record: draft.typed,
      isEdited: differ(draft.typed, draft.began),
      isSaving: useUnsent(saving, id),
      edit: (change: Partial<T>) => drafts.put(id, { ...draft, typed: { ...draft.typed, ...change } }),
      discard: () => drafts.put(id, null),
      // As a whole: it begins with a read, for which nobody who leaves would wait.
      save: () => finishBeforeLeaving(saveDraft()),
    }
  }
}
