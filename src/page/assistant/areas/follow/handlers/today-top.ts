/*
 * Answers what to do today with a count and the top three of the person's own follow-ups, each
 * with its reason. Rows are filtered, then sorted, then spread over three named places.
 */
import { isRecord } from '@velto/api-client/json'
import { todayOf } from '../../../model/days'
import type { AnswerParams, LookupHandler } from '../../../model/handler'
import { DASH, isTrue, readItems, readString } from '../../../model/readers'
import { dashedLine, earliestFirst, largestFirst } from '../../../model/rows'
import { NO_SUCH_RECORD } from '../../../words/find-records'

const isOverdue = (followUp: unknown) => isTrue(followUp, 'isOverdue')

/** The overdue ones first. */
function dueNow(followUps: readonly unknown[], now: Date | undefined): unknown[] {
  const today = todayOf({ now })
  const due = followUps.filter(isRecord).filter(followUp => {
    // Comparing as text gives date order as long as both dates start with the year, as in
    // '2025-03-01'.
    const dueOn = readString(followUp, 'dueOn')
    return followUp.isOpen !== false && (isOverdue(followUp) || (dueOn !== '' && dueOn <= today))
  })
  // Sorted by date first and by the overdue flag second; the second sort must keep the order of
  // equals, or the dates within each group would be lost.
  return largestFirst(earliestFirst(due, 'dueOn'), followUp => Number(isOverdue(followUp)))
}

/**
 * An unfilled place gets dashes, so with one row due the second and third are still set.
 */
function placeParams(place: string, followUp: unknown): AnswerParams {
  if (!followUp) return { [place]: DASH, [`${place}Why`]: DASH }
  return {
    [place]: dashedLine(followUp, 'subject', 'counterparty.name'),
    [`${place}Why`]: { word: isOverdue(followUp) ? 'ai.across.reason.overdue' : 'ai.across.reason.dueToday' },
  }
}

function todayTopAnswer(followUps: readonly unknown[], now: Date | undefined): AnswerParams {
  const due = dueNow(followUps, now)
  return {
    count: due.length,
    ...placeParams('first', due[0]),
    ...placeParams('second', due[1]),
    ...placeParams('third', due[2]),
  }
}

export const todayTop: LookupHandler = {
  kind: 'lookup',
  reads: ['follow.list'],
  nothingKey: NO_SUCH_RECORD,
  async lookup(_, context) {
    // One page of 50 is requested, and the count is taken from it.
    const result = await context.read('follow.list', { scope: 'mine', state: 'open', pageSize: 50 })
    return { params: todayTopAnswer(readItems(result), context.now) }
  },
}
