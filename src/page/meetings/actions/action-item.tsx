import { useQueryClient } from '@tanstack/react-query'
import type { MeetingActionItem } from '@velto/api-client'
import { appPath } from '@velto/core'
import { ListChecks } from 'lucide-react'
import { Link } from 'react-router'
import { getClient } from '../../api'
import { useTranslate } from '../../i18n'
import { Button, joinClasses, StatusBadge } from '../../kit'
import { useCan, useCurrentUserId, useMeetingsCan } from '../../session'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { refreshMeetings } from '../parts/cache'
import { TASKS_QUERY_ROOT } from './queries'

export const ActionItemTitle = ({ item, className }: { item: MeetingActionItem; className?: string }) => (
  <span className={joinClasses('min-w-0 wrap-anywhere', item.done && 'text-muted line-through', className)}>
    <bdi>{item.title}</bdi>
  </span>
)

/** Makes a task of the action item, or says that it is one. */
export function ActionItemTask({ item, mayHandOver = true }: { item: MeetingActionItem; mayHandOver?: boolean }) {
  const mayCreate = useMeetingsCan('actions', 'create')
  if (item.taskId) return <TaskMark item={item} />
  return mayCreate && mayHandOver && item.assigneeUserId ? <MakeTaskButton itemId={item.id} /> : null
}

function TaskMark({ item }: { item: MeetingActionItem }) {
  const t = useTranslate()
  const me = useCurrentUserId()
  const isOwnTask = useCan('tasks.tasks.read') && me !== null && me === item.assigneeUserId
  const mark = (
    <span className="flex items-center gap-1.5 text-xs whitespace-nowrap">
      <ListChecks aria-hidden="true" className="size-4" />
      {t('meetings.actions.inTasks')}
    </span>
  )
  return (
    <div className="inline-flex items-center gap-2.5 align-middle text-muted">
      {item.done && <StatusBadge status="success" label={t('meetings.actions.done')} />}
      {isOwnTask ? (
        <Link to={appPath('tasks', 'my-tasks')} className="rounded-xs text-accent hover:underline">
          {mark}
        </Link>
      ) : (
        mark
      )}
    </div>
  )
}

function MakeTaskButton({ itemId }: { itemId: string }) {
  const t = useTranslate()
  const queryClient = useQueryClient()
  const make = useWrite('meetings.actions.makeTaskFailed', async () => {
    try {
      await getClient().meetings.actionItems.makeTask(itemId)
    } finally {
      // A refusal often means that somebody else was quicker: the row then comes back with their task.
      refreshMeetings()
      void queryClient.invalidateQueries({ queryKey: TASKS_QUERY_ROOT })
    }
  })
  return (
    <div className="inline-flex flex-col items-start gap-1">
      <Button
        variant="secondary"
        size="sm"
        loading={make.isPending}
        disabled={make.isSuccess}
        leadingIcon={<ListChecks aria-hidden="true" />}
        onClick={() => make.mutate()}
      >
        {t('meetings.actions.action.makeTask')}
      </Button>
      <WriteFailure {...make.failure} className="max-w-56" />
    </div>
  )
}
