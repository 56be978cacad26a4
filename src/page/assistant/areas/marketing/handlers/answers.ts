/*
 * Shapes two marketing results into answer parameters: the figures of the latest send, and the
 * state of the sending setup.
 */
import type { Answer } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { filledOrNull, isTrue, readArray, readNumber } from '../../../model/readers'

export function latestSendAnswer(result: unknown): AnswerParams {
  // The first entry is taken as the latest; nothing is sorted here. Its subject wins over the
  // campaign name.
  const [send] = readArray(result, 'recentSends')
  return {
    subject: filledOrNull(send, 'subject') ?? filledOrNull(send, 'campaignName'),
    recipients: readNumber(send, 'recipients'),
    suppressed: readNumber(send, 'suppressed'),
    failed: readNumber(send, 'failed'),
  }
}

/**
 * passed runs from 0 to 3: an open gate and a ready sender without mailbox.read give 2.
 */
export const sendingAnswer: Answer = result => ({
  passed: ['gateOpen', 'senderReady', 'mailbox.read'].filter(check => isTrue(result, check)).length,
  perHour: readNumber(result, 'perHour'),
})
