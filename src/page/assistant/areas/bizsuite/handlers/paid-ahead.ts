import { writeOrChoices } from '../../../model/choices'
import type { Choice, HandlerContext, PlanHandler, PlannedWrite } from '../../../model/handler'
import { moneyOf } from '../../../model/money'
import { previewRows } from '../../../model/preview'
import { isTrue, readAt, readId, readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { findRows } from '../../../words/candidates'
import { phrases, wordsOf } from '../../../words/phrases'

const CASH_WORDS = phrases('cash, نقد, نقدا, نقدًا, نقداً, espèces, especes, efectivo, bar, nakit, наличными, наличные')

const labelOf = namedBy('customerName', 'customerReference')

const isActive = (subscription: unknown) => readString(subscription, 'status') === 'active'

const saysCash = (sentence = '') =>
  wordsOf(sentence.toLocaleLowerCase(), /[^\p{L}\p{N}]+/u).some(word => CASH_WORDS.includes(word))

async function nextCharge(subscription: unknown, context: HandlerContext): Promise<Choice<PlannedWrite> | null> {
  const id = readId(subscription)
  const next = await context.read('recurringRenewals.chargePaidAheadPlan', id)
  const money = moneyOf(readAt(next, 'amount'))
  if (!isTrue(next, 'available') || money.amount <= 0 || !money.currency) return null
  const isCash = saysCash(context.sentence)
  return {
    label: labelOf(subscription),
    args: [
      id,
      { amount: { amount: money.amount, currency: money.currency }, method: isCash ? 'cash' : 'bank_transfer' },
    ],
    preview: previewRows({
      counterparty: readString(subscription, 'customerName'),
      startsOn: { date: readString(next, 'periodOn') },
      endsOn: { date: readString(next, 'periodEnd') },
      amount: money,
      paidBy: context.text(isCash ? 'ai.write.paidAhead.cash' : 'ai.write.paidAhead.bankTransfer', {}),
    }),
  }
}

/** Records a subscription's next period as paid. */
export const paidAhead: PlanHandler = {
  kind: 'plan',
  call: 'recurringRenewals.chargePaidAhead',
  reads: ['bizsuite.subscriptions.list', 'recurringRenewals.chargePaidAheadPlan'],
  nothingKey: 'ai.write.paidAhead.none',
  async plan(slots, context) {
    const found = await findRows(
      slots,
      context,
      'bizsuite.subscriptions.list',
      { status: 'active' },
      labelOf,
      ['customerReference', 'id'],
      isActive,
    )
    if (found.length === 0) return null
    const charges = []
    for (const subscription of found) charges.push(await nextCharge(subscription, context))
    return writeOrChoices(charges) ?? { nothing: 'ai.write.paidAhead.none' }
  },
}
