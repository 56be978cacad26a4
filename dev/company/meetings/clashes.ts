import { refusal } from '../area'
import { endOf, type MeetingStore, startOf, type StoredMeeting, takesTimeOf } from './store'

/** From `start` up to, but not including, `end`: a meeting may begin the moment another ends. */
export interface Span {
  start: number
  end: number
}

export const spanOf = (entry: Pick<StoredMeeting, 'startsAt' | 'endsAt'>): Span => ({
  start: startOf(entry),
  end: endOf(entry),
})

const overlap = (a: Span, b: Span) => Math.max(a.start, b.start) < Math.min(a.end, b.end)

/** A time that is wanted for some people and a room. */
export interface Wish extends Span {
  userIds: string[]
  roomId?: string | null
  /** The meeting that is being moved, which is not in its own way. */
  movedId?: string
}

const meetingsDuring = (store: MeetingStore, wish: Span & Pick<Wish, 'movedId'>) =>
  store.all().filter(it => it.id !== wish.movedId && it.status !== 'cancelled' && overlap(spanOf(it), wish))

export const isRoomTaken = (store: MeetingStore, wish: Wish): boolean =>
  !!wish.roomId && meetingsDuring(store, wish).some(({ roomId }) => roomId === wish.roomId)

export const isBusy = (store: MeetingStore, userId: string, wish: Wish): boolean =>
  meetingsDuring(store, wish).some(it => takesTimeOf(it, userId)) ||
  store.appointments.some(it => it.userId === userId && overlap(spanOf(it), wish))

/** The field and the message key of what stands in the way, the room first; null when nothing does. */
export function clashOf(store: MeetingStore, wish: Wish): { field: string; key: string } | null {
  if (isRoomTaken(store, wish)) return { field: 'roomId', key: 'meetings.error.roomTaken' }
  const busy = wish.userIds.some(userId => isBusy(store, userId, wish))
  return busy ? { field: 'attendees', key: 'meetings.error.attendeeBusy' } : null
}

export function refuseClash(store: MeetingStore, wish: Wish): void {
  const clash = clashOf(store, wish)
  if (clash) throw refusal(409, 'conflict', { message: clash.key, fieldErrors: { [clash.field]: [clash.key] } })
}

/** Who has to be free. Organisers may double-book themselves: no remedy of the form could make them optional. */
export const neededAt = (meeting: Pick<StoredMeeting, 'attendees' | 'organiserUserId'>): string[] =>
  meeting.attendees
    .filter(
      ({ userId, role, response }) =>
        role === 'required' && response !== 'declined' && userId !== meeting.organiserUserId,
    )
    .map(({ userId }) => userId)
