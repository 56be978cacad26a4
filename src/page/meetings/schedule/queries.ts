import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { readAvailability, readProposals, readSettings } from '../record-readers'

export const meetingsSettingsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'settings'],
    queryFn: () => getClient().meetings.settings.get().then(readSettings),
  })

/** Are these people and this room free? */
export interface Question {
  startsAt: string
  durationMinutes: number
  /** Joined by commas. */
  userIds: string
  roomId: string | null
}

const keyOf = ({ startsAt, durationMinutes, userIds, roomId }: Question) => [startsAt, durationMinutes, userIds, roomId]

const whoOf = ({ durationMinutes, userIds, roomId }: Question) => ({
  durationMinutes,
  ...(userIds && { userIds }),
  ...(roomId && { roomId }),
})

export const availabilityQuery = (question: Question) =>
  queryOptions({
    queryKey: ['meetings', 'availability', ...keyOf(question)],
    queryFn: () =>
      getClient()
        .meetings.availability.at({ startsAt: question.startsAt, ...whoOf(question) })
        .then(readAvailability),
    staleTime: 5_000,
  })

export const PROPOSED_TIMES_KEY = ['meetings', 'proposeTimes']

/** Runs only when it is refetched. */
export const proposedTimesQuery = (question: Question, days: number) =>
  queryOptions({
    queryKey: [...PROPOSED_TIMES_KEY, ...keyOf(question), days],
    queryFn: () =>
      getClient()
        .meetings.availability.proposeTimes({ from: question.startsAt, days, ...whoOf(question) })
        .then(readProposals),
    enabled: false,
  })
