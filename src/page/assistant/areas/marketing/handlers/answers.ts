import type { Answer } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { filledOrNull, isTrue, readArray, readCount } from '../../../model/readers'

export function latestSendAnswer(result: unknown): AnswerParams {
  const [send] = readArray(result, 'recentSends')
  return {
    subject: filledOrNull(send, 'subject') ?? filledOrNull(send, 'campaignName'),
    recipients: readCount(send, 'recipients'),
    suppressed: readCount(send, 'suppressed'),
    failed: readCount(send, 'failed'),
  }
}

export const sendingAnswer: Answer = result => ({
  passed: ['gateOpen', 'senderReady', 'mailbox.read'].filter(check => isTrue(result, check)).length,
  perHour: readCount(result, 'perHour'),
})
