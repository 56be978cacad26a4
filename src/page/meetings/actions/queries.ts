import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { itemsOf, withId } from '../../api/readers'
import { readActionItems } from '../record-readers'

export const actionItemsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'actionItems'],
    queryFn: () => getClient().meetings.actionItems.list().then(readActionItems),
  })

/** The open follow-up of an action item, if it has one. */
export const actionFollowUpQuery = (itemId: string) =>
  queryOptions({
    queryKey: ['meetings', 'actionFollow', itemId],
    queryFn: () =>
      getClient()
        .follow.list({ scope: 'all', state: 'open', app: 'meetings', record: itemId, pageSize: 1 })
        .then(itemsOf(withId)),
    staleTime: 60_000,
    retry: false,
  })

export const TASKS_QUERY_ROOT = ['tasks'] as const
