import { type Unsent, useUnsent } from '../../unsent'

/** A meeting's edits of one kind; null while the fields follow what is stored. */
export function useDraft<T>(drafts: Unsent<T | null>, meetingId: string) {
  return {
    draft: useUnsent(drafts, meetingId),
    edit: (draft: T) => drafts.put(meetingId, draft),
    /** Drops the draft that was saved, unless more was typed while the save ran. */
    settle(saved: T | null) {
      if (drafts.of(meetingId) === saved) drafts.put(meetingId, null)
    },
  }
}
