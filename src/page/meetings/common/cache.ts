import type { MeetingDetail } from '@velto/api-client'
import { queryClient } from '../../api/query-client'
import { invalidateMeetings, meetingQuery } from '../../meetings-common/queries'

/** Reads every meetings query again, without making the write wait for that. */
export const refreshMeetings = (): void => void invalidateMeetings(queryClient)

/** Shows what a write has stored at once, so that a slow or failed refetch never brings the old values back. */
export function showSaved(meetingId: string, saved: (detail: MeetingDetail) => Partial<MeetingDetail>): void {
  queryClient.setQueryData(meetingQuery(meetingId).queryKey, detail => detail && { ...detail, ...saved(detail) })
  refreshMeetings()
}
