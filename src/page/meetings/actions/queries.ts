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
export const openFollowUpOf = async (itemId: string) => {
  const asked = { scope: 'all', state: 'open', app: 'meetings', record: itemId, pageSize: 1 }
  return itemsOf(withId)(await getClient().follow.list(asked)).items[0] ?? null
}

export const actionFollowUpQuery = (itemId: string) =>
  queryOptions({
    queryKey: ['meetings', 'actionFollow', itemId],
    queryFn: () => openFollowUpOf(itemId),
    staleTime: 60_000,
    retry: false,
  })

export const TASKS_QUERY_ROOT = ['tasks'] as const
