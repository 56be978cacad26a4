import { createContext, useContext } from 'react'
import { useSession } from '../session'
import type { NotesDoor } from './notes-api'

export interface NotesAccess {
  door: NotesDoor
  /** The company has the meetings app. */
  installed: boolean
  /** Notes can be read through `door`. */
  available: boolean
  canRead: boolean
  canTake: boolean
  canEdit: boolean
  canDelete: boolean
}

/** The `NotesDoor` to use when a person has both. */
export const NotesDoorContext = createContext<NotesDoor>('meetings')

export function notesAccess(preferred: NotesDoor, installed: boolean, can: (code: string) => boolean): NotesAccess {
  const ready = { meetings: installed && can('meetings.notes.read'), ai: can('ai.notes.read') }
  const other = preferred === 'ai' ? 'meetings' : 'ai'
  const door = ready[preferred] || !ready[other] ? preferred : other
  const may = (action: string) => can(`${door}.notes.${action}`)
  return {
    door,
    installed,
    available: ready[door],
    canRead: may('read'),
    canTake: may('create'),
    canEdit: may('update'),
    canDelete: may('delete'),
  }
}

export function useNotesAccess(): NotesAccess {
  const { can, tenant } = useSession()
  return notesAccess(useContext(NotesDoorContext), tenant?.installedApps?.includes('meetings') ?? false, can)
}
