import type {
  AgendaItem,
  Meeting,
  MeetingActionItem,
  MeetingAttendee,
  MeetingMinutes,
  ReminderGuest,
  Room,
  SentReminder,
} from '@velto/api-client'
import type { Context } from 'hono'
import type { Env, Services } from '../area'
import { peopleAt, type Tenant } from '../people'

/** Gives the store of the company that a request is for, and who asks. */
export type Here = (c: Context<Env>) => { store: MeetingStore; me: string }

export type Invitee = Omit<MeetingAttendee, 'name'>

/** A meeting as the company keeps it, for everybody. Each date of a series is a meeting of its own. */
export interface StoredMeeting extends Omit<Meeting, 'busy'> {
  location: string
  /** The organiser is one of them. */
  attendees: Invitee[]
  agenda: AgendaItem[]
  minutes: MeetingMinutes | null
  actionItems: MeetingActionItem[]
  /** Minutes before the start. */
  reminders: number[]
  guests: ReminderGuest[]
  sent: SentReminder[]
  cancelReason: string
}

export type NewMeeting = Pick<StoredMeeting, 'subject' | 'startsAt' | 'endsAt'> &
  Partial<StoredMeeting> & { organiserUserId: string }

/** Time of one person that is taken outside the meetings app: by a customer's booking, or in a calendar of their own. */
export interface Appointment {
  eventId: string
  userId: string
  subject: string
  startsAt: string | null
  endsAt: string | null
  sourceApp: 'booking' | 'external'
}

/** One company's meetings and rooms. Every list, page and figure is derived from it. */
export class MeetingStore {
  readonly rooms: Room[] = []
  readonly appointments: Appointment[] = []
  readonly tenant: Tenant
  /** A test turns this off to play a server that sends a busy-only meeting's subject and link all the same. */
  redacts = true
  readonly #meetings = new Map<string, StoredMeeting>()
  readonly #nextId: Services['nextId']

  constructor(tenant: Tenant, { nextId }: Services) {
    this.tenant = tenant
    this.#nextId = nextId
  }

  /** Stores a meeting unchecked. An organiser who is not among the attendees joins them, as accepted. */
  add({ attendees = [], ...given }: NewMeeting): StoredMeeting {
    const organiser: Invitee = { userId: given.organiserUserId, role: 'required', response: 'accepted' }
    const meeting: StoredMeeting = {
      id: this.#nextId('meeting'),
      description: '',
      timeZone: this.tenant.timeZone,
      status: 'scheduled',
      seriesId: null,
      visibility: 'default',
      roomId: null,
      location: '',
      joinProvider: 'velto',
      joinUrl: '',
      agenda: [],
      minutes: null,
      actionItems: [],
      reminders: [15],
      guests: [],
      sent: [],
      cancelReason: '',
      ...given,
      attendees: attendees.some(({ userId }) => userId === organiser.userId) ? attendees : [organiser, ...attendees],
    }
    this.#meetings.set(meeting.id, meeting)
    return meeting
  }

  find = (id: string): StoredMeeting | undefined => this.#meetings.get(id)

  /** Earliest first. */
  all = (): StoredMeeting[] => [...this.#meetings.values()].toSorted((a, b) => startOf(a) - startOf(b))

  /** The meetings that a person organises or is invited to, earliest first. */
  of = (userId: string): StoredMeeting[] => this.all().filter(meeting => inviteeOf(meeting, userId))

  nameOf = (userId: string): string => peopleAt(this.tenant.id).find(({ id }) => id === userId)?.displayName ?? ''
}

export const inviteeOf = ({ attendees }: StoredMeeting, userId: string): Invitee | undefined =>
  attendees.find(invitee => invitee.userId === userId)

/** Of a private meeting, others learn only the time it takes. */
export const isBusyOnlyTo = (meeting: StoredMeeting, userId: string): boolean =>
  meeting.visibility === 'private' && !inviteeOf(meeting, userId)

/** Whether the meeting takes the person's time: it is not cancelled, and they have not declined. */
export const takesTimeOf = (meeting: StoredMeeting, userId: string): boolean =>
  meeting.status !== 'cancelled' && (inviteeOf(meeting, userId)?.response ?? 'declined') !== 'declined'

export const startOf = ({ startsAt }: Pick<StoredMeeting, 'startsAt'>): number => Date.parse(startsAt ?? '')

/** A meeting without an end takes no time. */
export const endOf = ({ startsAt, endsAt }: Pick<StoredMeeting, 'startsAt' | 'endsAt'>): number =>
  Date.parse(endsAt ?? startsAt ?? '')
