import { type Answer, totalAndTop } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { readNumber, readRecords } from '../../../model/readers'

export function queuesAnswer(result: unknown): AnswerParams {
  const countOf = (key: string) =>
    readNumber(
      readRecords(result, 'queues').find(queue => queue.key === key),
      'count',
    )
  return {
    quotes: countOf('quotationsAwaitingReply'),
    orders: countOf('salesOrdersToConfirm'),
    receive: countOf('purchaseOrdersToReceive'),
    subscriptions: countOf('subscriptionsDue'),
  }
}

export const chargeRemindersAnswer: Answer = result => ({
  ...totalAndTop(result),
  automatic: readNumber(result, 'automatic'),
  waiting: readNumber(result, 'waiting'),
})
