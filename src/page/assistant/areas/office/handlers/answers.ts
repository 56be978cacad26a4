/*
 * Reads the used space and the limit out of the storage part of the result.
 */
import { isRecord } from '@velto/api-client/json'
import type { AnswerParams } from '../../../model/handler'
import { filledOrNull, readAt } from '../../../model/readers'

export function storageAnswer(result: unknown): AnswerParams {
  const storage = readAt(result, 'storage')
  // Only an explicit null limit means unlimited. A missing limit is undefined, fails the strict
  // comparison and goes to filledOrNull, so absent data is not reported as endless space.
  return {
    used: filledOrNull(storage, 'used'),
    limit: isRecord(storage) && storage.limit === null ? { unlimited: true } : filledOrNull(storage, 'limit'),
  }
}
