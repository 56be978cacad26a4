import { useQueryClient } from '@tanstack/react-query'
import { type CreatedMeeting, type CreateMeetingBody, isSeriesResult, type SeriesAnswer } from '@velto/api-client'
import { isAnswerLost } from '@velto/api-client/errors'
import { useRef } from 'react'
import { getClient } from '../../api'
import { describeApiError, describeMeetingsError } from '../../errors'
import { useTranslate } from '../../i18n'
import { stillWaiting } from '../../kit'
import { ignoreFailure } from '../../log'
import { createOutsideMeetingLink, type LinkProvider, linkRequest } from '../../meetings-common/cloud/links'
import { invalidateMeetings } from '../../meetings-common/queries'
import { useMutationOnce } from '../../writes/use-mutation-once'
import { useToastAfterLeaving } from '../../writes/use-write'
import { readInTime } from '../../writes/written'
import { isSameInstant } from '../meeting/when'
import { readCalendar, readCreated } from '../record-readers'
import { createBody, type ReadyPlan } from './form'
import { PROPOSED_TIMES_KEY } from './queries'

export interface Creation {
  answer: CreatedMeeting | SeriesAnswer
  /** Why the meeting was created without the link that it should have had. */
  linkFailure: string | null
  /** The person has done nothing else since: only then may the outcome take the focus. */
  isAwaited: boolean
}

/** The meeting as the person's calendar has it, perhaps since a try whose answer was lost. */
async function findCreated({ subject, startsAt }: CreateMeetingBody): Promise<CreatedMeeting | undefined> {
  const to = new Date(Date.parse(startsAt) + 60_000).toISOString()
  const { events } = await getClient().meetings.meetings.calendar({ from: startsAt, to }).then(readCalendar)
  const found = events.find(event => event.subject === subject && isSameInstant(event.startsAt ?? null, startsAt))
  return found?.meetingId ? { id: found.meetingId, busy: false, seriesId: null } : undefined
}

/** Makes the outside link, if one is due, and then the meeting. `onLink` lets a second attempt reuse the link. */
export function useCreate(autoLink: LinkProvider | null, onLink: (joinUrl: string) => void) {
  const t = useTranslate()
  const queryClient = useQueryClient()
  const tellIfGone = useToastAfterLeaving()

  async function withLink(plan: ReadyPlan): Promise<[ReadyPlan, linkFailure: string | null]> {
    if (!autoLink) return [plan, null]
    try {
      const joinUrl = await createOutsideMeetingLink(autoLink, linkRequest(plan.subject, plan.startsAt, plan.duration))
      onLink(joinUrl)
      return [{ ...plan, joinUrl }, null]
    } catch (error) {
      return [{ ...plan, provider: 'none', joinUrl: '' }, describeApiError(error, t).message]
    }
  }

  /** What was sent last, if no answer came. */
  const unanswered = useRef('')

  /** A second meeting would invite everybody again. */
  async function createOnce(body: CreateMeetingBody): Promise<CreatedMeeting | SeriesAnswer> {
    const sent = JSON.stringify(body)
    const find = () => readInTime(findCreated(body)).catch(ignoreFailure('looking for a meeting'))
    const created = unanswered.current === sent && (await find())
    unanswered.current = ''
    if (created) return created
    try {
      return await getClient().meetings.meetings.create(body).then(readCreated)
    } catch (error) {
      if (!isAnswerLost(error)) throw error
      const arrived = await find()
      if (arrived) return arrived
      unanswered.current = sent
      throw error
    }
  }

  async function create(plan: ReadyPlan): Promise<Creation> {
    const waits = stillWaiting()
    const [linked, linkFailure] = await withLink(plan)
    const answer = await createOnce(createBody(linked))
    return { answer, linkFailure, isAwaited: waits() }
  }

  return useMutationOnce({
    mutationFn: create,
    onSuccess({ answer, linkFailure }) {
      void invalidateMeetings(queryClient)
      // Proposals are never refetched by themselves, and would go on offering the time that is now taken.
      void queryClient.resetQueries({ queryKey: PROPOSED_TIMES_KEY })
      const count = isSeriesResult(answer) && answer.skipped?.length
      if (count) {
        const description = t('meetings.series.skipped.title', { count })
        tellIfGone({ variant: 'warning', title: t('meetings.series.created.title'), description })
      }
      if (linkFailure)
        tellIfGone({ variant: 'warning', title: t('meetings.join.autoFailed'), description: linkFailure })
    },
    onError(error) {
      const { message } = describeMeetingsError(error, t, 'meetings.schedule.failed')
      tellIfGone({ variant: 'danger', title: t('meetings.schedule.failedTitle'), description: message })
    },
  })
}
