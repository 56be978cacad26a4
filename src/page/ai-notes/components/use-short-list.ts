import { useQuery } from '@tanstack/react-query'
import type { NoteListRequest } from '@velto/api-client'
import { useNotesAccess } from '../access'
import { noteListQuery } from '../queries'

/** A few notes beside something else. Such a list hides itself instead of reporting a failure. */
export function useShortList(filter: NoteListRequest) {
  const { door, available, canRead } = useNotesAccess()
  const enabled = available && canRead
  const { data, isError } = useQuery({ ...noteListQuery(door, filter), enabled, retry: false })
  return { isHidden: !enabled || isError, entries: data?.items }
}
