import { answerOrChoices } from '../../../model/choices'
import { todayOf } from '../../../model/days'
import type { HandlerContext, LookupHandler } from '../../../model/handler'
import { readItems, readNumberAt, readString } from '../../../model/readers'
import { firstNames, groupsBy, namedBy } from '../../../model/rows'
import { findRows } from '../../../words/candidates'

const nameOf = namedBy('employeeName')

function payTiers(balance: unknown, context: HandlerContext): string {
  const full = readNumberAt(balance, 'fullPayDaysLeft')?.toString()
  const half = readNumberAt(balance, 'halfPayDaysLeft')?.toString()
  const percent = readNumberAt(balance, 'reducedPayPercent')?.toString()
  return full && half && percent ? ` — ${context.text('ai.write.leaveTiers', { full, half, percent })}` : ''
}

function leaveBalanceLine(balance: unknown, context: HandlerContext): string {
  const type = readString(balance, 'leaveTypeName')
  const remaining = readNumberAt(balance, 'remainingDays')
  return type && remaining !== null ? `${type}: ${remaining}${payTiers(balance, context)}` : ''
}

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
