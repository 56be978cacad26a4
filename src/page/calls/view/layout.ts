import type { CallInvitee, CallParticipant, LobbyEntry } from '@velto/api-client'
import type { CallRoster } from '../engine/view-state'

const TILES_PER_PAGE = 9

export interface TilePage {
  index: number
  pages: number
  participants: CallParticipant[]
  lobby: LobbyEntry[]
  invited: CallInvitee[]
}

/** One page of the sequence: the person, the others, those who wait, those who were called. */
export function tilePage(
  { participants, lobby, invited }: Pick<CallRoster, 'participants' | 'lobby' | 'invited'>,
  myId: string,
  chosen: number,
): TilePage {
  const pages = Math.max(1, Math.ceil((participants.length + lobby.length + invited.length) / TILES_PER_PAGE))
  const index = Math.min(chosen, pages - 1)
  const onPage = <T>(tiles: T[], before: number) =>
    tiles.filter((_, at) => Math.floor((before + at) / TILES_PER_PAGE) === index)
  const meFirst = participants.toSorted((a, b) => Number(b.userId === myId) - Number(a.userId === myId))
  return {
    index,
    pages,
    participants: onPage(meFirst, 0),
    lobby: onPage(lobby, participants.length),
    invited: onPage(invited, participants.length + lobby.length),
  }
}

export function tileGrid(count: number): { columns: number; rows: number } {
  const columns = count <= 1 ? 1 : count <= 4 ? 2 : 3
  return { columns, rows: Math.max(1, Math.ceil(count / columns)) }
}

/** "mm:ss", and "h:mm:ss" from the first hour on. */
export function elapsedSince(since: string, now: number): string {
  const seconds = Math.max(0, Math.floor((now - Date.parse(since)) / 1000)) || 0
  const hours = Math.floor(seconds / 3600)
  const rest = [Math.floor(seconds / 60) % 60, seconds % 60].map(part => String(part).padStart(2, '0'))
  return (hours > 0 ? [hours, ...rest] : rest).join(':')
}
