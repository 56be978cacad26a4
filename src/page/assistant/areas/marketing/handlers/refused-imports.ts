/*
 * Tells why contacts were refused in the latest import of an audience. The audience is found from
 * the person's words, its first import is read, and then the rejected rows of that import are
 * counted by reason.
 */
import { lookupEach } from '../../../model/choices'
import type { AnswerParams, HandlerContext, LookupHandler } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { DASH, dateTimeAt, readArray, readId, readNumberAt, readString } from '../../../model/readers'
import { largestFirst, tally } from '../../../model/rows'
import { findCandidates, NO_SUCH_RECORD } from '../../../words/find-records'

/**
 * Reasons outside this set are left out of the counts, so no key is built for an unknown one.
 */
const IMPORT_REFUSAL_REASONS = new Set([
  'emailMissing',
  'emailInvalid',
  'emailTooLong',
  'contactPrivate',
  'contactAmbiguous',
  'deadDomain',
])

function countRefusalReasons(lines: readonly unknown[]) {
  const reasons = lines.map(line => readString(line, 'reason')).filter(reason => IMPORT_REFUSAL_REASONS.has(reason))
  const counted = tally(reasons).map(([reason, count]) => ({ word: `outreach.import.reason.${reason}`, count }))
  // Two emailInvalid and one deadDomain give counts of 2 and 1, in that order.
  return largestFirst(counted, ({ count }) => count)
}

async function latestImportOf(audienceId: string, context: HandlerContext): Promise<AnswerParams> {
  // One import is requested and taken as the latest, which relies on the call returning the newest
  // first.
  const [latest] = resultItems(await context.read('marketing.audiences.imports', audienceId, { pageSize: 1 }))
  // An audience without imports still gets an answer, with a dash for the time and 0 rejected.
  if (!latest) return { when: DASH, rejected: 0, reasons: { counted: [] } }
  const refused = await context.read('marketing.imports.rows', readId(latest), {
    outcome: 'rejected',
    pageSize: 100,
  })
  // At most 100 rows are asked for, so the import's own total is preferred and the number of rows
  // is only the fallback. With 250 rejected, the answer says 250 while the reasons add up to 100
  // at most.
  const lines = readArray(refused, 'rows')
  return {
    when: dateTimeAt(latest, 'createdAt') ?? DASH,
    rejected: readNumberAt(latest, 'totals.rejected') ?? lines.length,
    reasons: { counted: countRefusalReasons(lines) },
  }
}

export const refusedImports: LookupHandler = {
  kind: 'lookup',
  reads: ['marketing.audiences.list', 'marketing.audiences.imports', 'marketing.imports.rows'],
  nothingKey: NO_SUCH_RECORD,
  lookup: async (slots, context) =>
    lookupEach(await findCandidates(slots, context, 'marketing.audiences.list'), async (audience, id) => {
      const name = readString(audience, 'name')
      return { label: name, params: { name, ...(await latestImportOf(id, context)) } }
    }),
}
