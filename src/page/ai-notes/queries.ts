import { type QueryClient, queryOptions, useQuery } from '@tanstack/react-query'
import type { MeetingNote, NoteListRequest, OnDeviceConfig } from '@velto/api-client'
import { getClient } from '../api'
import { itemsOf, withId } from '../api/readers'
import { notesApi, type NotesDoor } from './notes-api'
import { readAssignees, readConversationNotes } from './record-readers'

export const NOTES_QUERY_ROOT = ['meetings', 'notes'] as const
export const SPEECH_QUERY_KEY = [...NOTES_QUERY_ROOT, 'speech'] as const
export const TASK_ASSIGNEES_QUERY_KEY = ['tasks', 'assignees'] as const
/** Outside the notes' root: a meeting write must not load the recogniser again. */
export const speechDeviceQueryKey = (config: OnDeviceConfig | null | undefined) => ['speech-device', config] as const
export const noteListQueryKey = (filter: NoteListRequest) => [...NOTES_QUERY_ROOT, 'list', filter] as const
export const noteQueryKey = (id: string) => [...NOTES_QUERY_ROOT, 'one', id] as const
export const conversationNotesQueryKey = (channelId: string) =>
  [...NOTES_QUERY_ROOT, 'conversation', channelId] as const

export const noteListQuery = (door: NotesDoor, filter: NoteListRequest) =>
  queryOptions({ queryKey: noteListQueryKey(filter), queryFn: () => notesApi(door).list(filter) })

export const noteQuery = (door: NotesDoor, id: string) =>
  queryOptions({ queryKey: noteQueryKey(id), queryFn: () => notesApi(door).get(id), retry: false })

export const conversationNotesQuery = (channelId: string) =>
  queryOptions({
    queryKey: conversationNotesQueryKey(channelId),
    queryFn: () => getClient().meetings.chat.conversationNotes(channelId).then(readConversationNotes),
    retry: false,
  })

export const taskAssigneesQuery = () =>
  queryOptions({
    queryKey: TASK_ASSIGNEES_QUERY_KEY,
    queryFn: () => getClient().tasks.assignees({ pageSize: 100 }).then(readAssignees),
  })

/** Two hits are enough to tell "exactly one" from "several". */
export const peopleMatchQuery = (name: string) =>
  queryOptions({
    queryKey: [...NOTES_QUERY_ROOT, 'people-match', name],
    queryFn: () => getClient().contacts.list({ search: name, pageSize: 2 }).then(itemsOf(withId)),
    staleTime: 60_000,
    retry: false,
  })

export const useSpeechInfo = (enabled: boolean, door: NotesDoor = 'meetings') =>
  useQuery({
    queryKey: SPEECH_QUERY_KEY,
    queryFn: () => notesApi(door).speech(),
    enabled,
    staleTime: 60_000,
    retry: false,
  })

/** After every change: the answered note reaches each view of it, and the lists are read again. */
export function acceptNote(queryClient: QueryClient, note?: MeetingNote): void {
  if (note) queryClient.setQueryData(noteQueryKey(note.id), note)
  void queryClient.invalidateQueries({ queryKey: NOTES_QUERY_ROOT })
}
