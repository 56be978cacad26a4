import { queryOptions, usePrefetchQuery, useQuery } from '@tanstack/react-query'
import type { CloudConnection, CloudProvider } from '@velto/api-client'
import { getClient } from '../../api'
import { flag, having, nested, optional, record, texts } from '../../api/readers'

/** Google makes a Meet link through a calendar event, so either part is enough. */
const MEET_PARTS = new Set(['meet', 'calendar'])

const readConnection = having(
  'available',
  record<CloudConnection>({
    available: flag,
    parts: texts,
    lockedParts: optional(texts),
    connection: nested(record({ parts: texts })),
  }),
)

const cloudConnectionKey = (provider: CloudProvider) => ['cloud-connection', provider] as const

export const cloudConnectionQuery = (provider: CloudProvider) =>
  queryOptions({
    queryKey: cloudConnectionKey(provider),
    queryFn: () => getClient().cloudConnections.get(provider).then(readConnection),
  })

export const connectedParts = (record: CloudConnection | undefined): string[] => record?.connection?.parts ?? []

/** The outside services in which a join link can be made now. */
export interface CloudMeetings {
  teams: boolean
  meet: boolean
}

export function cloudMeetingsOf(microsoft?: CloudConnection, google?: CloudConnection): CloudMeetings {
  const usable = (record?: CloudConnection) => (record?.available === true ? connectedParts(record) : [])
  return {
    teams: usable(microsoft).includes('teams'),
    meet: usable(google).some(part => MEET_PARTS.has(part)),
  }
}

const QUIETLY = { retry: false, staleTime: 60_000, gcTime: Infinity }

/** Has the answer there for `useCloudMeetings`, without rendering whoever asks for it early. */
export function usePrefetchCloudMeetings(): void {
  usePrefetchQuery({ ...cloudConnectionQuery('microsoft'), ...QUIETLY })
  usePrefetchQuery({ ...cloudConnectionQuery('google'), ...QUIETLY })
}

export function useCloudMeetings(): CloudMeetings {
  const microsoft = useQuery({ ...cloudConnectionQuery('microsoft'), ...QUIETLY })
  const google = useQuery({ ...cloudConnectionQuery('google'), ...QUIETLY })
  return cloudMeetingsOf(microsoft.data, google.data)
}

function useConnection(provider: CloudProvider, part: string, enabled: boolean) {
  const state = useQuery({ ...cloudConnectionQuery(provider), enabled })
  return { state, connected: connectedParts(state.data).includes(part) }
}

export const useMicrosoftConnection = (part: string, enabled: boolean) => useConnection('microsoft', part, enabled)
export const useGoogleConnection = (part: string) => useConnection('google', part, true)
