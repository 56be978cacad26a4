import { answerOrChoices } from '../../../model/choices'
import { todayOf } from '../../../model/days'
import type { HandlerContext, LookupHandler } from '../../../model/handler'
import { readItems, readNumberAt, readString } from '../../../model/readers'
import { firstNames, groupsBy, namedBy } from '../../../model/rows'
import { findRows } from '../../../words/candidates'

const nameOf = namedBy('employeeName')

interface PayTiers {
  readonly full: string
  readonly half: string
  readonly percent: string
}

/** The days left of one kind of leave, followed by `tiersText` where it has days at reduced pay. */
export function balanceLine(balance: unknown, tiersText: (tiers: PayTiers) => string): string {
  const type = readString(balance, 'leaveTypeName')
  const [remaining, full, half, percent] = [
    'remainingDays',
    'fullPayDaysLeft',
    'halfPayDaysLeft',
    'reducedPayPercent',
  ].map(field => readNumberAt(balance, field)?.toString())
  if (!type || !remaining) return ''
  return `${type}: ${remaining}${full && half && percent ? tiersText({ full, half, percent }) : ''}`
}

const leaveBalanceLine = (balance: unknown, context: HandlerContext) =>
  balanceLine(balance, tiers => ` — ${context.text('ai.write.leaveTiers', { ...tiers })}`)

export const leaveBalance: LookupHandler = {
  kind: 'lookup',
  reads: ['hr.leave.balances'],
  nothingKey: 'ai.write.leaveBalance.none',
  async lookup(slots, context) {
    const asOf = todayOf(context)
    const found = await findRows(slots, context, 'hr.leave.balances', { asOf }, nameOf, ['employeeName'])
    const people = [...groupsBy(found, row => readString(row, 'employeeId'))].filter(([employeeId]) => employeeId)
    // The search stops after a few rows, so each person's balances are read again in full.
    const answers = people.map(async ([employeeId, rows]) => {
      const balances = readItems(await context.read('hr.leave.balances', { asOf, employeeId, pageSize: 100 }))
      const name = nameOf(balances[0]) || nameOf(rows[0])
      return { label: name, params: { name, top: firstNames(balances.map(row => leaveBalanceLine(row, context))) } }
    })
    return answerOrChoices(await Promise.all(answers))
  },
}
