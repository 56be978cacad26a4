import type { MeetingActionItem } from '@velto/api-client'
import type { Status } from '../../kit'

/** The badge of an action item's due day; its text takes the day as `date`. */
export function dueBadge(
  { dueOn, done }: Pick<MeetingActionItem, 'dueOn' | 'done'>,
  today: string,
): { status: Status; labelKey: string } {
  if (!dueOn) return { status: 'neutral', labelKey: 'meetings.actions.noDate' }
  if (!done && dueOn < today) return { status: 'danger', labelKey: 'meetings.actions.overdue' }
  if (!done && dueOn === today) return { status: 'warning', labelKey: 'meetings.actions.dueToday' }
  return { status: 'neutral', labelKey: 'meetings.actions.due' }
}
