import { isAnswerLost } from '@velto/api-client/errors'
import { ignoreFailure } from '../log'
import { readInTime } from './written'

interface Making<Wish, Made> {
  make: (wish: Wish) => Promise<Made>
  /** Asks the company for what an earlier try may have made. */
  find: (wish: Wish) => Promise<Made | undefined>
}

/**
 * For what must not stand twice, such as a meeting that invites people. After a lost answer the company is asked for the
 * thing: at once, and before the next press makes it again, however that one is worded. One maker serves one form.
 *
 * @public
 */
export function madeOnce<Wish, Made>({ make, find }: Making<Wish, Made>): (wish: Wish) => Promise<Made> {
  let unanswered: Wish | undefined

  return async wish => {
    if (unanswered !== undefined) {
      const made = await readInTime(find(unanswered))
      unanswered = undefined
      if (made) return made
    }
    try {
      return await make(wish)
    } catch (error) {
      if (!isAnswerLost(error)) throw error
      unanswered = wish
      const made = await readInTime(find(wish)).catch(ignoreFailure('looking for what was made'))
      if (!made) throw error
      unanswered = undefined
      return made
    }
  }
}
