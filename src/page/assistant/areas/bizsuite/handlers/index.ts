import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { BIZSUITE } from '../intents'
import { listBillDrafts, openBillDraft } from './bill-drafts'
import { paidAhead } from './paid-ahead'
import { BIZSUITE_QUESTIONS } from './questions'
import { markQuotationSent, requestRequisition } from './simple-writes'
import { whyRejected } from './why-rejected'

export const BIZSUITE_HANDLERS = {
  ...BIZSUITE_QUESTIONS,
  'bizsuite.subscriptions.paidAhead': paidAhead,
  'bizsuite.quotations.whyrejected': whyRejected,
  'bizsuite.quotations.send': markQuotationSent,
  'bizsuite.requisitions.request': requestRequisition,
  'bizsuite.billDrafts.list': listBillDrafts,
  'bizsuite.billDrafts.open': openBillDraft,
  'bizsuite.sales.create': FORM,
  'bizsuite.quotations.create': FORM,
  'bizsuite.purchaseorders.create': FORM,
  'bizsuite.proposals.draft': PREFILL,
  'bizsuite.leads.count': {
    kind: 'awaiting',
    endpoint: 'GET /bizsuite/leads',
    note: '2026-12-26: the server has no list of leads yet.',
  },
} satisfies HandlersOf<typeof BIZSUITE>
