import type { MeetingDetail } from '@velto/api-client'
import { queryClient } from '../../api/query-client'
import { meetingQuery } from '../../meetings-common/queries'
import type { IsSame } from '../../writes/edits'
import { written } from '../../writes/written'
import { readAgain, showSaved } from './cache'

/** A part of a meeting that people write on its page. */
interface Part<T> {
  storedIn: (detail: MeetingDetail) => T
  /** Sends the record, and answers with what is different about the meeting now. */
  save: (record: T, stored: MeetingDetail) => Promise<Partial<MeetingDetail>>
  isSame?: IsSame<T>
}

export function writtenPart<T extends object>({ save, ...part }: Part<T>) {
  const useWritten = written<T, MeetingDetail>({
    ...part,
    read: readAgain,
    async save(record, now, id) {
      const saved = await save(record, now)
      showSaved(id, () => saved)
    },
  })
  return (detail: MeetingDetail) => {
    const { id } = detail.meeting
    // The cache tells the screen of a save a moment late. The old text would show meanwhile, and take the cursor along.
    return useWritten(id, queryClient.getQueryData(meetingQuery(id).queryKey) ?? detail)
  }
}
