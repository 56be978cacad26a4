/*
 * Maps the CRM's read-only questions to their calls, arguments and answer builders. Simple totals
 * are picked out by path with countsAt, and results that need more work go to the functions in the
 * answers module.
 */
import { callHandler, countsAt, listHandler, noArgs, searchQuery } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { CRM } from '../intents'
import {
  dealsByStageAnswer,
  duplicatesAnswer,
  funnelAnswer,
  reviewsAnswer,
  signedContractsAnswer,
  suggestedLeadsAnswer,
  waitingSignaturesAnswer,
} from './answers'

/**
 * Waiting and signed contracts come from the same call and differ only in status, 'sent' against
 * 'completed'. The deals call asks for 200 rows; beyond that, dealsByStageAnswer gives the total
 * without a breakdown, so lowering the page size makes breakdowns rarer.
 */
export const CRM_QUESTIONS = {
  'crm.parties.search': listHandler('crm.parties', searchQuery),
  'crm.summary.show': callHandler(
    'crm.summary',
    noArgs,
    countsAt({
      people: 'people',
      organisations: 'organisations',
      customers: 'customers',
      newThisMonth: 'newThisMonth',
    }),
  ),
  'crm.deals.stages': callHandler('crm.deals', () => [{ status: 'open', pageSize: 200 }], dealsByStageAnswer),
  'crm.duplicates.find': callHandler('partyDuplicates.find', noArgs, duplicatesAnswer),
  'crm.signatures.waiting': callHandler('crmSignatures.list', () => [{ status: 'sent' }], waitingSignaturesAnswer),
  'crm.reviews.ready': callHandler('crmReviews.ready', noArgs, reviewsAnswer),
  'crm.funnel.show': callHandler('crmFunnel.stages', noArgs, funnelAnswer),
  'crm.leads.suggest': callHandler('crmLeads.suggestFromMailbox', noArgs, suggestedLeadsAnswer),
  'crm.signatures.signed': callHandler('crmSignatures.list', () => [{ status: 'completed' }], signedContractsAnswer),

  'crm.screen.stages': screenHandler('crm.pipelines'),
} satisfies SomeHandlersOf<typeof CRM>
