import { isRefusal } from '@velto/api-client/errors'

export const ASK_AGAIN_MS = 10_000

/** Sends a read mark again until the company has answered, for as long as it is wanted. */
export async function untilAnswered(send: () => Promise<unknown>, isWanted: () => boolean): Promise<void> {
  for (;;) {
    try {
      await send()
      return
    } catch (error) {
      if (isRefusal(error)) throw error
      await new Promise(resolve => setTimeout(resolve, ASK_AGAIN_MS))
      if (!isWanted()) throw error
    }
  }
}
