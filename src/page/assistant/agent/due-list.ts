import { isRecord } from '@velto/api-client/json'
import { dateInZone } from '../../dates'
import { countsAt } from '../model/builders'
import { localIsoDate } from '../model/days'
import type { CallHandler } from '../model/handler'
import type { ReadKey } from '../model/read-keys'
import type { Row } from '../model/readers'
import { type Period, periodSlot, type Slots } from '../model/slot-readers'
import { limitOr, toolHandler } from './define-tools'

/** A zone that the runtime doesn't know gives the device's day. */
const calendarDayIn = (instant: Date, timeZone?: string): string =>
  (timeZone && dateInZone(instant, timeZone)) || localIsoDate(instant)

function dueListPeriod(slots: Slots, now = new Date(), timeZone?: string): Period {
  const today = calendarDayIn(now, timeZone)
  return periodSlot(slots) ?? { from: today, to: today }
}

/** What of the person's own is due on a day or in a period. */
export const dueListHandler = (id: string, call: ReadKey, query: Row): CallHandler =>
  toolHandler(id, {
    call,
    args(slots, context) {
      const { from, to } = dueListPeriod(slots, context?.now, context?.timeZone)
      return [{ ...query, dueFrom: from, dueTo: to }]
    },
    answerParams: countsAt({ total: 'total' }),
    async run(args, context) {
      const due = { dueFrom: args.from, dueTo: args.to ?? args.from }
      const result = await context.read(call, { ...query, ...due, pageSize: limitOr(args, 50) })
      return isRecord(result) ? { ...due, ...result } : result
    },
  })
