import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { MeetingActionItem } from '@velto/api-client'
import { BellRing } from 'lucide-react'
import { Link } from 'react-router'
import { useTranslate } from '../../i18n'
import { Button, ButtonLink } from '../../kit'
import { ignoreFailure } from '../../log'
import { followUpRequest, makeFollowUp, useMayFollowUp } from '../../meetings-common/follow-ups'
import { followUpPath, upcomingMeetingPath } from '../../routes/links'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { actionFollowUpQuery, openFollowUpOf } from './queries'

interface FollowUpButtonProps {
  item: MeetingActionItem
  meetingId: string
  meetingTitle: string
  ownerName: string | null
}

/** Hands an action item to the follow-up app, or leads to the follow-up that it has. */
export function FollowUpButton({ item, meetingId, meetingTitle, ownerName }: FollowUpButtonProps) {
  const t = useTranslate()
  const queryClient = useQueryClient()
  const isAvailable = useMayFollowUp()
  const lookup = useQuery({ ...actionFollowUpQuery(item.id), enabled: isAvailable })

  async function makeOne() {
    // A colleague may have made one since the page was read.
    const theirs = await openFollowUpOf(item.id).catch(ignoreFailure('looking for a follow-up'))
    if (theirs) return theirs
    const about = { type: 'action_item', id: item.id, label: meetingTitle, route: upcomingMeetingPath(meetingId) }
    const request = followUpRequest({ subject: item.title, ownerName, dueOn: item.dueOn, about })
    const made = await makeFollowUp({ source: item.id, request })
    void queryClient.invalidateQueries({ queryKey: actionFollowUpQuery(item.id).queryKey })
    return made
  }
  const create = useWrite('meetings.actions.followFailed', makeOne)
  if (!isAvailable) return null
  const followUp = lookup.data ?? create.data
  if (followUp) {
    return (
      <ButtonLink as={Link} to={followUpPath(followUp.id)} variant="link" size="sm">
        {t('meetings.actions.following')}
      </ButtonLink>
    )
  }
  return (
    <div className="flex flex-col items-start gap-1">
      <Button
        variant="ghost"
        size="sm"
        loading={create.isPending}
        disabled={lookup.isLoading}
        leadingIcon={<BellRing aria-hidden="true" />}
        onClick={() => create.mutate()}
      >
        {t('meetings.actions.action.follow')}
      </Button>
      <WriteFailure {...create.failure} className="max-w-56" />
    </div>
  )
}
