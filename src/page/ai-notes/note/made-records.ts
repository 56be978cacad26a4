import { useIsMutating } from '@tanstack/react-query'
import type { FollowUpRequest, MeetingNote } from '@velto/api-client'
import { kept, useKept } from '../../kept/store'
import { followUpRequest, type MadeRecord } from '../../meetings-common/follow-ups'
import { FOLLOW_UPS_PATH, notePath } from '../../routes/links'
import { MADE_EARLIER } from '../../writes/made-once'
import { useChangeOfNow } from '../use-change'

/** `installed`: the company has the meetings app, so the follow-up can lead back to the note. */
export function noteFollowUp(
  note: MeetingNote,
  installed: boolean,
  { subject, counterparty, due }: { subject: string; counterparty: string | null; due: string | null },
): FollowUpRequest {
  const route = installed ? notePath(note.id) : FOLLOW_UPS_PATH
  return followUpRequest({
    subject,
    ownerName: counterparty?.trim() ? counterparty : note.link?.label || note.subject || subject,
    dueOn: due,
    about: { type: 'meeting_note', id: note.id, label: note.subject, route },
  })
}

/** The follow-ups that the note knows of. */
export const followUpsIn = ({ actions, analysis }: MeetingNote): string[] =>
  [...actions.map(({ followUpId }) => followUpId), ...(analysis?.actions ?? []).map(card => card.record?.id)].filter(
    held => typeof held === 'string',
  )

/** The ids of records that exist while their note doesn't know of them yet. */
const unlinked = kept<string | null>(null)

interface MakeAndLink {
  noteId: string
  /** Names the card or action item, across notes. */
  key: string
  /** Whether the note, as it is now, still has it, with nothing made of it. */
  isOpen: (now: MeetingNote) => boolean
  /** Is given the note as it is now. */
  make: (now: MeetingNote) => Promise<MadeRecord>
  link: (recordId: string) => Promise<MeetingNote>
  onLinked: (note: MeetingNote) => void
}

/**
 * Makes a record in another app, then links it to the note. Another try repeats only the request that failed, also
 * from another view of the note, and what was done on another PC isn't done again: there is never a second record.
 */
export function useMakeAndLink({ noteId, key, isOpen, make, link, onLinked }: MakeAndLink) {
  const mutationKey = ['note-record', key]
  const { mutate, error } = useChangeOfNow({
    noteId,
    mutationKey,
    async change(now) {
      if (!isOpen(now)) return now
      const known = unlinked.of(key)
      if (known) return link(known)
      const made = await make(now)
      unlinked.put(key, made.id)
      if (made.isEarlier) throw MADE_EARLIER
      return link(made.id)
    },
    onSuccess(note) {
      onLinked(note)
      unlinked.put(key, null)
    },
  })
  return {
    run: () => mutate(),
    error,
    isPending: useIsMutating({ mutationKey }) > 0,
    isMade: useKept(unlinked, key) !== null,
  }
}
