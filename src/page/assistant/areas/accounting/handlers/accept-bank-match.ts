/*
 * Plans the confirmation of one bank match, without writing anything itself. `plan` finds an open
 * statement, reads its proposals, takes the surest and offers that proposal's candidates; without
 * candidates it falls back to the suggested account.
 */
import { isRecord } from '@velto/api-client/json'
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler, PlannedWrite } from '../../../model/handler'
import { listedOf, previewRows } from '../../../model/preview'
import { moneyAt, readArray, readId, readItems, readRecords, readString } from '../../../model/readers'
import { joinPieces, MAX_CHOICES, namedBy, spaced } from '../../../model/rows'

/** The surest first. */
const MATCH_TIERS = ['exact', 'party', 'suggested', 'account']

function acceptableProposals(result: unknown): unknown[] {
  // A proposal with neither candidates nor a suggestion offers nothing to accept.
  const proposals = readRecords(result, 'items').filter(
    proposal => readArray(proposal, 'candidates').length > 0 || isRecord(proposal.suggestion),
  )
  // Walking the tiers sorts the proposals and drops those of any other tier. Within a tier the
  // server's order holds: account, exact, party becomes exact, party, account.
  return MATCH_TIERS.flatMap(tier => proposals.filter(proposal => proposal.tier === tier))
}

const candidateLabel = (candidate: unknown) =>
  joinPieces(readString(candidate, 'number') || readString(candidate, 'label'), readString(candidate, 'partyName'))

/** Accepts the surest proposal of the open statement. */
export const acceptBankMatch: PlanHandler = {
  kind: 'plan',
  call: 'accounting.bankImport.confirm',
  reads: ['accounting.reconciliation.list', 'accounting.bankImport.proposals'],
  nothingKey: 'ai.write.bankMatch.none',
  async plan(_, context) {
    const statements = readItems(await context.read('accounting.reconciliation.list', { pageSize: 25 }))
    // The loose comparison treats a missing `completedAt` like null. The first open statement
    // among the 25 read wins.
    const open = statements.find(statement => isRecord(statement) && statement.completedAt == null)
    const statementId = readId(open)
    if (!statementId) return null
    const proposals = acceptableProposals(await context.read('accounting.bankImport.proposals', statementId))
    const [proposal] = proposals
    const statementLineId = readString(proposal, 'statementLineId')

    // The preview describes the same proposal that `args` confirms, and `listedOf` shows it as the
    // first of all acceptable ones.
    const matchWith = (kind: string, id: string, match: string): PlannedWrite => ({
      args: [statementId, statementLineId, kind, id],
      preview: previewRows({
        statementLine: namedBy('date', 'description')(proposal),
        amount: moneyAt(proposal, 'amount'),
        listedOf: listedOf(1, proposals.length),
        match,
      }),
    })

    const candidates = readArray(proposal, 'candidates').slice(0, MAX_CHOICES)
    if (candidates.length > 0) {
      return planOrChoices(candidates, candidateLabel, candidate =>
        matchWith(readString(candidate, 'kind'), readId(candidate), candidateLabel(candidate)),
      )
    }
    // With no proposal at all, control also gets here and ends in null.
    const accountId = readString(proposal, 'suggestion.accountId')
    if (!accountId || !statementLineId) return null
    const account = spaced('suggestion.code', 'suggestion.name')(proposal)
    return matchWith('account', accountId, context.text('ai.write.bankMatch.account', { account }))
  },
}
