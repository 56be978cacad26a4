import type { CreatedMeeting, CreateMeetingBody, SeriesAnswer } from '@velto/api-client'
import { getClient } from '../../api'
import { dateInZone, minutesInZone, weekdayOf } from '../../dates'
import { kept } from '../../kept/store'
import { madeOnce } from '../../writes/made-once'
import { readCalendar, readCreated } from '../record-readers'

interface NewMeeting {
  /** The form's key: its next press means the same meeting, whatever has been changed in it. */
  form: string
  body: CreateMeetingBody
  /** The meetings that were made here before. This one may be just like them. */
  before: string[]
}

interface MadeMeeting {
  /** Of a series that was found, only its first meeting is known. */
  answer: CreatedMeeting | SeriesAnswer
  made: CreateMeetingBody
}

const createOnce = madeOnce<NewMeeting, MadeMeeting>({
  make: async ({ body }) => ({
    answer: await getClient().meetings.meetings.create(body).then(readCreated),
    made: body,
  }),
  find: async wish => {
    const id = await findInCalendar(wish)
    return id ? { answer: { id, busy: false, seriesId: null }, made: wish.body } : undefined
  },
  // Whoever leaves the form comes back to an empty one.
  isSame: (earlier, { form, body }) =>
    earlier.form === form || (earlier.body.subject === body.subject && earlier.body.startsAt === body.startsAt),
})

const madeHere = kept(false)

/** A second meeting would invite everybody again. */
export async function createMeeting(form: string, body: CreateMeetingBody): Promise<MadeMeeting> {
  const meeting = await createOnce({ form, body, before: madeHere.keys() })
  if ('id' in meeting.answer) madeHere.put(meeting.answer.id, true)
  return meeting
}

const MINUTE_MS = 60_000
const DAY_MS = 24 * 60 * MINUTE_MS
const LONGEST_STEP = { daily: 1, weekly: 7, monthly_day_of_month: 31, monthly_day_of_week: 31 }

/** The id of the meeting, or of the first one of its series. */
async function findInCalendar({ body, before }: NewMeeting): Promise<string | undefined> {
  const { subject, startsAt: from, timeZone, recurrence } = body
  // A series may begin later than its first day, and that date may be taken.
  const days = recurrence ? 2 * recurrence.interval * LONGEST_STEP[recurrence.frequency] : 0
  const to = new Date(Date.parse(from) + days * DAY_MS + MINUTE_MS).toISOString()
  const { events } = await getClient().meetings.meetings.calendar({ from, to }).then(readCalendar)

  const clockOf = (instant: string) => minutesInZone(instant, timeZone)
  const weekday = (instant: string) => weekdayOf(dateInZone(instant, timeZone) ?? '')
  const weekdays = recurrence?.frequency === 'weekly' && (recurrence.weekdays ?? [weekday(from)])
  const found = events.find(
    ({ subject: held, startsAt, meetingId }) =>
      held === subject &&
      startsAt &&
      clockOf(startsAt) === clockOf(from) &&
      (!weekdays || weekdays.includes(weekday(startsAt))) &&
      meetingId &&
      !before.includes(meetingId),
  )
  return found?.meetingId ?? undefined
}
