/*
 * Turns raw CRM results into the values that answer texts are filled with. Results arrive as
 * unknown and are read through the reader helpers instead of being cast. Counts cover everything
 * that was read, while names are cut to a short list, with a dash or null when there is nothing to
 * name. The CRM questions pair each function with its call.
 */
import { isRecord } from '@velto/api-client/json'
import type { Answer } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { namedRows, resultItems } from '../../../model/lists'
import {
  DASH,
  isTrue,
  readArray,
  readItems,
  readNumber,
  readNumberAt,
  readRecords,
  readString,
  readTrimmed,
  textOrNull,
} from '../../../model/readers'
import { joinPieces, MAX_NAMES, namedBy, tally } from '../../../model/rows'

/** A breakdown of only the deals that were read would mislead, so there is none then. */
export function dealsByStageAnswer(result: unknown): AnswerParams {
  const total = readNumber(result, 'total')
  const deals = readItems(result)
  // With 350 open deals and a page of 200, 200 < 350 yields the total alone.
  if (deals.length < total) return { total, stages: null }
  const stages = tally(deals.map(deal => readTrimmed(deal, 'stageName')))
  return { total, stages: { breakdown: stages.map(([label, count]) => ({ label, count })) } }
}

/**
 * Blanks go before the cut, so they use up none of the four places: Ann, '', Bo, Cy, Di, Ed gives
 * "Ann / Bo / Cy / Di". An empty list gives null, not ''.
 */
const firstFour = (names: string[]) => names.filter(Boolean).slice(0, 4).join(' / ') || null

export function duplicatesAnswer(result: unknown): AnswerParams {
  const strong = readArray(result, 'strong')
  const suggested = readArray(result, 'suggested')
  // The names shown come from a single group: the first strong one, or the first suggested one if
  // there is no strong one.
  const group = [strong[0], suggested[0]].find(isRecord)
  return {
    total: strong.length + suggested.length,
    strong: strong.length,
    top: firstFour(readArray(group, 'parties').map(namedBy('name'))),
  }
}

/**
 * A lead with neither name nor e-mail still counts in the total.
 */
export const suggestedLeadsAnswer: Answer = result => ({
  total: readItems(result).length,
  top: firstFour(readItems(result).map(lead => readString(lead, 'name') || readString(lead, 'email'))),
})

export function waitingSignaturesAnswer(result: unknown): AnswerParams {
  const contracts = readItems(result)
  // The cut comes before untitled contracts are dropped, so the text may name fewer than MAX_NAMES
  // while count still covers them all.
  const texts = contracts.slice(0, MAX_NAMES).flatMap(contract => {
    const title = textOrNull(contract, 'title')
    const waitingOn = readString(contract, 'waitingOn')
    return title === null ? [] : [waitingOn ? `${title} (${waitingOn})` : title]
  })
  return { count: contracts.length, items: texts.join('; ') || DASH }
}

/**
 * Ten characters keep the day of an ISO timestamp: '2026-03-05T09:00:00Z' becomes '2026-03-05',
 * with no time zone conversion.
 */
export const signedContractsAnswer: Answer = result =>
  namedRows(resultItems(result), contract =>
    joinPieces(readString(contract, 'title'), readString(contract, 'completedAt').slice(0, 10)),
  )

export function reviewsAnswer(result: unknown): AnswerParams {
  const reviews = readItems(result)
  const names = reviews.slice(0, MAX_NAMES).map(namedBy('customerName'))
  return { count: reviews.length, names: names.filter(Boolean).join(', ') || DASH }
}

export function funnelAnswer(result: unknown): AnswerParams {
  function countOf(key: string) {
    const entry = readRecords(result, 'stages').find(({ stage }) => stage === key)
    // A real count of 0 stays 0, because ?? replaces only null and undefined; an unavailable stage
    // shows a dash.
    return (isTrue(entry, 'available') ? readNumberAt(entry, 'count') : null) ?? DASH
  }
  return {
    opportunities: countOf('opportunities'),
    quotes: countOf('quotes'),
    contracts: countOf('contracts'),
    projects: countOf('projects'),
    unpaid: countOf('unpaidInvoices'),
  }
}
