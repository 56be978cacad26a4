/*
 * Reads the my-day route for one date, or the my-month route for a range given by its two ends.
 */
import type { Transport } from '../request'
import { verbs } from './verbs'

export function myDayEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  return {
    day: (date: string) => get('/platform/my-day', { date }),
    month: (from: string, to: string) => get('/platform/my-month', { from, to }),
  }
}
