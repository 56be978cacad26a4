import { isRecord } from '@velto/api-client/json'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readArray, readNumberAt, readString } from '../../../model/readers'
import { numberSlot } from '../../../model/slot-readers'
import { leaveTypeForPolicy } from './leave-types'

const MAX_DAYS = 366
const HALF_PAY = 50

/** Sets how many days of a kind of leave follow its full-pay days, and at what pay. */
export const setReducedPay: PlanHandler = {
  kind: 'plan',
  call: 'hr.leave.policy.update',
  reads: ['hr.leave.policy.get'],
  nothingKey: 'ai.write.halfPay.none',
  async plan(slots, context) {
    const days = numberSlot(slots, 'quantity')
    if (days === null || days < 0 || days > MAX_DAYS) return null
    const types = readArray(await context.read('hr.leave.policy.get'), 'types')
    const chosen = leaveTypeForPolicy(types, context.sentence)
    if (readNumberAt(chosen, 'paidDaysCeiling') === null) return null

    const said = numberSlot(slots, 'percent')
    const percent = said === null ? (readNumberAt(chosen, 'reducedPayPercent') ?? HALF_PAY) : Math.round(said)
    const change = { halfPayDays: Math.floor(days), reducedPayPercent: percent }
    const withChange = (type: unknown) =>
      isRecord(type) && readString(type, 'key') === readString(chosen, 'key') ? { ...type, ...change } : type
    return {
      // The write replaces the whole policy, so the other types go back as they came.
      args: [{ types: types.map(withChange) }],
      preview: previewRows({ leaveType: readString(chosen, 'name'), ...change, reducedPayPercent: `${percent}%` }),
    }
  },
}
