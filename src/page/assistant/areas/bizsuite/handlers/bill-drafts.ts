// Supplier bills that were drafted from a purchase order and not issued yet.

import { answerOrChoices } from '../../../model/choices'
import type { HandlerContext, LookupHandler } from '../../../model/handler'
import { namedRows, resultItems } from '../../../model/lists'
import { DASH, figureAt, isTrue, readId, readString } from '../../../model/readers'
import { joinPieces, MAX_CHOICES } from '../../../model/rows'
import { type Slots, textSlot } from '../../../model/slot-readers'
import { NO_SUCH_RECORD } from '../../../words/find-records'
import { AT_PUNCTUATION, foldedWords, holdsAWord } from '../../../words/fold'

const BILLABLE_ORDER_STATUSES = new Set(['sent', 'confirmed', 'completed'])
const MAX_ORDERS_READ = 15

const billDraftsOf = (order: unknown, bills: unknown) =>
  resultItems(bills)
    .filter(bill => readString(bill, 'status') === 'draft')
    .map(bill => ({
      orderId: readString(bill, 'purchaseOrderId') || readId(order),
      order: readString(bill, 'purchaseOrderNumber') || readString(order, 'number'),
      supplier: readString(bill, 'vendorName') || readString(order, 'vendorName'),
      total: figureAt(bill, 'totals.total'),
      waiting: isTrue(bill, 'awaitingApproval'),
    }))

type BillDraft = ReturnType<typeof billDraftsOf>[number]

async function purchaseOrderBillDrafts(slots: Slots, context: HandlerContext, bySupplierWords = false) {
  const search = textSlot(slots)
  const words = foldedWords(context.sentence, AT_PUNCTUATION)
  const orders = resultItems(
    await context.read('bizsuite.purchaseOrders.list', { ...(search && { search }), pageSize: 50 }),
  )
    .filter(order => readId(order) && BILLABLE_ORDER_STATUSES.has(readString(order, 'status')))
    .filter(order => search || !bySupplierWords || holdsAWord(readString(order, 'vendorName'), words))
    .slice(0, MAX_ORDERS_READ)
  const drafts = await Promise.all(
    orders.map(async order => billDraftsOf(order, await context.read('bizsuite.purchaseOrders.bills', readId(order)))),
  )
  return drafts.flat()
}

const labelOf = ({ order, supplier }: BillDraft) => joinPieces(order, supplier)

const billDraftsAnswer = (drafts: readonly BillDraft[]) => ({
  ...namedRows(drafts, labelOf),
  waiting: drafts.filter(({ waiting }) => waiting).length,
})

const billDraftParams = ({ supplier, order, total, waiting }: BillDraft) => ({
  supplier: supplier || DASH,
  order: order || DASH,
  total: total ?? DASH,
  state: { word: waiting ? 'ai.answer.value.billDraft.awaitingApproval' : 'ai.answer.value.billDraft.open' },
})

export const listBillDrafts: LookupHandler = {
  kind: 'lookup',
  reads: ['bizsuite.purchaseOrders.list', 'bizsuite.purchaseOrders.bills'],
  nothingKey: NO_SUCH_RECORD,
  lookup: async (slots, context) => ({ params: billDraftsAnswer(await purchaseOrderBillDrafts(slots, context)) }),
}

export const openBillDraft: LookupHandler = {
  ...listBillDrafts,
  async lookup(slots, context) {
    const drafts = (await purchaseOrderBillDrafts(slots, context, true)).slice(0, MAX_CHOICES)
    return answerOrChoices(
      drafts.map(draft => ({ label: labelOf(draft), params: billDraftParams(draft), opens: draft.orderId })),
    )
  },
}
