import { VeltoApiError } from '@velto/api-client/errors'
import { untilAborted } from '@velto/api-client/exchange'
import { useEffect } from 'react'
import { kept, useKept } from '../kept/store'
import { type Edits, editsAfterSave, editsAsSent, editsAsTold, editsWith, isEqual, type IsSame, merge } from './edits'

/** A record that several people write, as a part of what the company answers with. */
interface Written<T, Answer> {
  /** Asks the company, not the query cache. */
  read: (id: string) => Promise<Answer>
  storedIn: (answer: Answer) => T
  /** Sends the record, and shows it as stored. */
  save: (record: T, now: Answer, id: string) => Promise<unknown>
  isSame?: IsSame<T>
}

/** Its message is a text's key. */
export const conflict = (message: string) => new VeltoApiError({ code: 'conflict', status: 409, message })
export const CHANGED_SINCE = conflict('meetings.page.changedSince')

/** For a step that concerns what somebody else has changed since it was on screen. */
export const CHANGED_NOW = conflict('meetings.page.changedNow')

/** Half a minute at most for the read before a write. With all its retries it could take several. */
export const readInTime = <Answer>(read: Promise<Answer>): Promise<Answer> =>
  untilAborted(read, AbortSignal.timeout(30_000))

/**
 * What people write outlasts the screen, and never replaces a colleague's work unseen. If somebody else has changed
 * what the person has changed, the next save is refused, and the one after it replaces it. Call this once for each
 * kind of record, at module level.
 */
export function written<T extends object, Answer>({ read, storedIn, save, isSame = isEqual }: Written<T, Answer>) {
  const drafts = kept<Edits<T>>({})
  // A save may outlast the screen that began it.
  const saving = kept(false)

  /** `answer` is what the screen shows. */
  return function useWritten(id: string, answer: Answer) {
    const stored = storedIn(answer)
    const shown = merge(stored, useKept(drafts, id), isSame)
    const latest = () => merge(stored, drafts.of(id), isSame)

    // What the company holds by now is no edit any more, also where no answer told of its save: whatever others make of
    // it shows. A read that has not arrived yet says nothing.
    useEffect(() => {
      const { edits } = latest()
      if (answer !== undefined && !isEqual(edits, drafts.of(id))) drafts.put(id, edits)
    })

    function refuse(now: T): never {
      drafts.put(id, editsAsTold(drafts.of(id), now, isSame))
      throw CHANGED_SINCE
    }

    async function saveEdits() {
      saving.put(id, true)
      try {
        const sent = editsAsSent(latest().edits)
        drafts.put(id, sent)
        const now = await readInTime(read(id))
        const { record, clash } = merge(storedIn(now), sent, isSame)
        if (clash === 'unseen') refuse(storedIn(now))
        await save(record, now, id)
        drafts.put(id, editsAfterSave(drafts.of(id)))
      } finally {
        saving.put(id, false)
      }
    }

    return {
      record: shown.record,
      isEdited: shown.isEdited,
      isSaving: useKept(saving, id),
      /** Whether all that was sent is stored by now, also if no answer said so. */
      isStored: () => !shown.isSent,
      /** The person was told that the next save replaces somebody else's text. */
      refusal: shown.clash === 'told' ? CHANGED_SINCE : null,
      edit: (change: Partial<T>) => drafts.put(id, editsWith(latest(), change)),
      discard: () => drafts.put(id, {}),
      save: saveEdits,
      /** For a step that concerns what is stored: refuses if the person sees anything else. */
      async checkSeen() {
        const { record } = latest()
        const now = storedIn(await readInTime(read(id)))
        const names = Object.keys({ ...record, ...now }) as (keyof T)[]
        if (!names.every(name => isSame(record[name], now[name]))) throw CHANGED_NOW
      },
    }
  }
}
