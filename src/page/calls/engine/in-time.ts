import { networkError } from '@velto/api-client/errors'

/** How long a call waits for an answer before it asks again. */
export const ANSWER_WAIT_MS = 8000

/** Rejects when no answer comes in time. The request goes on, and may still arrive. */
export function inTime<T>(answer: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(networkError()), ANSWER_WAIT_MS)
    void answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
