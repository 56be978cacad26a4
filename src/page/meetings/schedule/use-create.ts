import { useQueryClient } from '@tanstack/react-query'
import { type CreatedMeeting, type CreateMeetingBody, isSeriesResult, type SeriesAnswer } from '@velto/api-client'
import { describeApiError, describeMeetingsError } from '../../errors'
import { useTranslate } from '../../i18n'
import { stillWaiting } from '../../kit'
import { createOutsideMeetingLink, type LinkProvider, linkRequest } from '../../meetings-common/cloud/links'
import { invalidateMeetings } from '../../meetings-common/queries'
import { useCurrentUserId } from '../../session'
import { isEqual } from '../../writes/edits'
import { useMutationOnce } from '../../writes/use-mutation-once'
import { useToastAfterLeaving } from '../../writes/use-write'
import { createMeeting } from './create-meeting'
import { createBody, type ReadyPlan } from './form'
import { PROPOSED_TIMES_KEY } from './queries'

export interface Creation {
  answer: CreatedMeeting | SeriesAnswer
  /** What the meeting was made with. */
  body: CreateMeetingBody
  /** That was at an earlier press, whose answer was lost, and the person has changed something since. */
  isEarlier: boolean
  /** Why the meeting was created without the link that it should have had. */
  linkFailure: string | null
  /** The person has done nothing else since: only then may the outcome take the focus. */
  isAwaited: boolean
}

/** Makes the outside link, if one is due, and then the meeting. `onLink` lets a second attempt reuse the link. */
export function useCreate(autoLink: LinkProvider | null, onLink: (joinUrl: string) => void) {
  const t = useTranslate()
  const queryClient = useQueryClient()
  const tellIfGone = useToastAfterLeaving()
  const organiser = useCurrentUserId()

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

  async function create(plan: ReadyPlan): Promise<Creation> {
    const waits = stillWaiting()
    const [linked, linkFailure] = await withLink(plan)
    const body = createBody(linked)
    const { made, wish } = await createMeeting({ form: plan.key, organiser, body, firstStart: plan.firstStart })
    return { answer: made, body: wish.body, isEarlier: !isEqual(wish.body, body), linkFailure, isAwaited: waits() }
  }

  return useMutationOnce({
    mutationFn: create,
    onSuccess({ answer, body, isEarlier, linkFailure }) {
      void invalidateMeetings(queryClient)
      // Proposals are never refetched by themselves, and would go on offering the time that is now taken.
      void queryClient.resetQueries({ queryKey: PROPOSED_TIMES_KEY })
      const count = isSeriesResult(answer) && answer.skipped?.length
      if (count) {
        const description = t('meetings.series.skipped.title', { count })
        tellIfGone({ variant: 'warning', title: t('meetings.series.created.title'), description })
      }
      if (isEarlier)
        tellIfGone({ variant: 'warning', title: t('meetings.error.madeEarlier'), description: body.subject })
      if (linkFailure)
        tellIfGone({ variant: 'warning', title: t('meetings.join.autoFailed'), description: linkFailure })
    },
    onError(error) {
      const { message } = describeMeetingsError(error, t, 'meetings.schedule.failed')
      tellIfGone({ variant: 'danger', title: t('meetings.schedule.failedTitle'), description: message })
    },
  })
}
