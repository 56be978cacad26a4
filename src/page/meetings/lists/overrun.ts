import type { AgendaListEntry } from '@velto/api-client'

type Planned = Pick<AgendaListEntry, 'startsAt' | 'endsAt' | 'totalMinutes'>

function agendaDurationMinutes({ startsAt, endsAt }: Planned): number | null {
  const length = Date.parse(endsAt ?? '') - Date.parse(startsAt ?? '')
  return length > 0 ? Math.round(length / 60_000) : null
}

/** Whether the agenda needs more time than the meeting is known to have. */
export const overruns = (entry: Planned): boolean => entry.totalMinutes > (agendaDurationMinutes(entry) ?? Infinity)
