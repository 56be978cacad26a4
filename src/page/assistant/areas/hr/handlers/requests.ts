import { isRecord } from '@velto/api-client/json'
import { type ArgsBuilder, callHandler } from '../../../model/builders'
import type { CallHandler, PlanHandler } from '../../../model/handler'
import { listedOf, previewRows } from '../../../model/preview'
import type { ReadKey } from '../../../model/read-keys'
import { dateAt, readId, readItems, readString } from '../../../model/readers'
import { earliestFirst, firstNames, firstRowList, joinPieces, rowCount } from '../../../model/rows'

/** Money, pay, personal data and resignations are decided on the approvals screen, where the details show. */
const NOT_APPROVABLE_KINDS = new Set([
  'advance',
  'claim',
  'overtime',
  'timesheet',
  'profile_change',
  'insurance_update',
  'end_of_service',
])

const isApprovable = (request: unknown) =>
  isRecord(request) && !NOT_APPROVABLE_KINDS.has(readString(request, 'kind')) && request.amount == null

const kindOf = (request: unknown) => readString(request, 'typeName') || readString(request, 'kind')

export function requestsListHandler(call: ReadKey, args: ArgsBuilder, withEmployee: boolean): CallHandler {
  const lineOf = (request: unknown) =>
    joinPieces(readString(request, 'number'), withEmployee ? readString(request, 'employee.name') : '', kindOf(request))
  return callHandler(call, args, result => ({
    total: rowCount(result),
    top: firstNames(firstRowList(result).map(lineOf)),
  }))
}

export const approveOldestRequest: PlanHandler = {
  kind: 'plan',
  call: 'hrSelf.me.decide',
  reads: ['hrSelf.me.approvals'],
  nothingKey: 'ai.write.hrApprove.none',
  async plan(_, context) {
    const waiting = readItems(await context.read('hrSelf.me.approvals'))
    const [request] = earliestFirst(waiting.filter(isApprovable), 'submittedAt')
    const id = readId(request)
    if (!id) return null
    return {
      args: [id, { decision: 'approve' }],
      preview: previewRows({
        request: readString(request, 'number'),
        employee: readString(request, 'employee.name'),
        requestKind: kindOf(request),
        startsOn: dateAt(request, 'startsOn'),
        endsOn: dateAt(request, 'endsOn'),
        listedOf: listedOf(1, waiting.length),
      }),
    }
  },
}
