import type { MeetingDetail } from '@velto/api-client'
import { queryClient } from '../../api/query-client'
import { invalidateMeetings, meetingQuery } from '../../meetings-common/queries'

/** Reads every meetings query again, without making the write wait for that. */
export const refreshMeetings = (): void => void invalidateMeetings(queryClient)

/** The meeting as the company holds it now. */
export async function readAgain(meetingId: string): Promise<MeetingDetail> {
  const query = meetingQuery(meetingId)
  // A read that is under way may have begun before a colleague's save.
  await queryClient.cancelQueries({ queryKey: query.queryKey })
  return queryClient.fetchQuery({ ...query, staleTime: 0 })
}

/** Shows what a write has stored at once, so that a slow or failed refetch never brings the old values back. */
export function showSaved(meetingId: string, saved: (detail: MeetingDetail) => Partial<MeetingDetail>): void {
  queryClient.setQueryData(meetingQuery(meetingId).queryKey, detail => detail && { ...detail, ...saved(detail) })
  refreshMeetings()
}
