import { dayPlusDays, todayOf } from '../../../model/days'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readArray, readAt, readId, readString } from '../../../model/readers'
import { numberSlot, periodOrToday, slotOf } from '../../../model/slot-readers'
import { leaveTypeForRequest } from './leave-types'

const MAX_DAYS = 60

export const requestLeave: PlanHandler = {
  kind: 'plan',
  call: 'hrSelf.me.submit',
  reads: ['hr.me.leave'],
  nothingKey: 'ai.write.leaveRequest.none',
  async plan(slots, context) {
    if (!slotOf(slots, 'date_range')) return null
    const { from, to } = periodOrToday(slots, context)
    const days = numberSlot(slots, 'quantity') ?? 0
    const endDate = days >= 1 && days <= MAX_DAYS ? dayPlusDays(from, Math.floor(days) - 1) : to

    const mine = await context.read('hr.me.leave', { asOf: todayOf(context) })
    if (readAt(mine, 'linked') === false) return null
    const type = leaveTypeForRequest(readArray(mine, 'types'), context.sentence)
    const leaveTypeId = readId(type)
    if (!leaveTypeId) return null
    return {
      args: [{ type: 'leave', leaveTypeId, startDate: from, endDate }],
      preview: previewRows({
        leaveType: readString(type, 'name'),
        startsOn: { date: from },
        endsOn: { date: endDate },
        requester: { self: true },
      }),
    }
  },
}
