import { keptOwner } from '../kept/owner'
import { ignoreFailure } from '../log'

// The server can't know of sound that never reached it, and the recording's view may be gone, so this PC remembers.

/** Two companies may give their notes the same id. */
const keyOf = (noteId: string) => `velto.notes.lostPieces.${keptOwner()}|${noteId}`

export function lostPiecesOf(noteId: string): number {
  try {
    return Number(localStorage.getItem(keyOf(noteId))) || 0
  } catch {
    return 0
  }
}

export function rememberLostPieces(noteId: string, count: number): void {
  try {
    if (count > 0) localStorage.setItem(keyOf(noteId), String(count))
    else localStorage.removeItem(keyOf(noteId))
  } catch (error) {
    ignoreFailure('remembering the lost pieces of a recording')(error)
  }
}
