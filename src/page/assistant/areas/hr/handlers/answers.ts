import type { Answer } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { DASH, dateAt, isTrue, readArray, readRecords, readString } from '../../../model/readers'
import { firstNames } from '../../../model/rows'
import { balanceLine } from './leave-balance'

export function yearEndAnswer(result: unknown): AnswerParams {
  const counts = readRecords(result, 'items')
    .filter(item => item.applies === true)
    .map(({ open }) => (typeof open === 'object' ? 0 : Number(open) || 0))
  return { total: counts.reduce((sum, count) => sum + count, 0) }
}

const myBalanceLine = (balance: unknown) =>
  balanceLine(balance, ({ full, half, percent }) => ` (${full} + ${half} × ${percent}%)`)

export const leaveBalanceAnswer: Answer = result => ({
  top: firstNames(readArray(result, 'balances').map(myBalanceLine)),
})

/** The server decides who may be seen, and whether their kind of leave may. */
export function whoIsOffAnswer(result: unknown): AnswerParams {
  const people = new Map<string, string>()
  for (const entry of readRecords(result, 'days').flatMap(day => readRecords(day, 'entries'))) {
    const id = readString(entry, 'employeeId')
    if (entry.status !== 'approved' || !id || people.has(id)) continue
    const type = isTrue(result, 'showsType') ? readString(entry, 'leaveTypeName') : ''
    people.set(id, `${readString(entry, 'employeeName')}${type && ` (${type})`}`)
  }
  return {
    from: dateAt(result, 'start') ?? DASH,
    to: dateAt(result, 'end') ?? DASH,
    total: people.size,
    top: firstNames([...people.values()].filter(name => name.trim())),
  }
}
