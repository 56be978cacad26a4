import { networkError } from '@velto/api-client/errors'

/**
 * How long a call waits for an answer before it asks again. The server drops whoever is silent for half a minute: after
 * 25 seconds without a network, the fourth poll still comes in time, also from a busy PC.
 */
export const ANSWER_WAIT_MS = 7500

/** Gives the request up when no answer comes in time. What was asked may have arrived all the same. */
export function inTime<T>(ask: (signal: AbortSignal) => Promise<T>): Promise<T> {
  const request = new AbortController()
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(networkError())
      request.abort()
    }, ANSWER_WAIT_MS)
    void ask(request.signal)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer))
  })
}
