/*
 * Answers two billing questions: what the current plan costs next, and what a number of seats
 * would cost. The summary needs no arguments, while seatItems turns the slots into the one line to
 * be priced. The two answer functions then read the results, with a dash where the bill, the
 * line's key or the term is missing.
 */
import { isRecord } from '@velto/api-client/json'
import { type ArgsBuilder, callHandler, noArgs } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { DASH, moneyAt, readArray, readAt, readNumber, readOrDash, readString } from '../../../model/readers'
import { numberSlot, textSlot } from '../../../model/slot-readers'

const MAX_SEATS = 1000

function billingAnswer(result: unknown): AnswerParams {
  const nextBill = readAt(result, 'nextBill')
  return {
    date: isRecord(nextBill) ? readString(nextBill, 'date') : DASH,
    amount: moneyAt(nextBill, 'amount'),
    card: readOrDash(result, 'card'),
    seats: readNumber(result, 'licences.bought'),
  }
}

const seatItems: ArgsBuilder = slots => {
  const text = textSlot(slots).toLowerCase()
  // The first tier found in this order wins, so a text with both names gives enterprise, and one
  // with neither gives startup.
  const key = ['enterprise', 'premium'].find(tier => text.includes(tier)) ?? 'startup'
  const asked = numberSlot(slots, 'quantity') ?? 0
  // Brings the number into 1 to MAX_SEATS as a whole number: 2.7 gives 2, 5000 gives 1000, and 0,
  // a negative or a missing number gives 1.
  const quantity = asked >= 1 ? Math.min(Math.floor(asked), MAX_SEATS) : 1
  // The outer array is the argument list; its single argument is itself a list of lines.
  return [[{ kind: 'tier', key, quantity }]]
}

function seatQuoteAnswer(result: unknown): AnswerParams {
  const [line] = readArray(result, 'lines')
  const term = readAt(line, 'term')
  return {
    name: readOrDash(line, 'key'),
    count: readNumber(line, 'quantity'),
    today: moneyAt(line, 'today'),
    // oxlint-disable-next-line unicorn/no-thenable -- the answer's text names it, and money is not callable
    then: moneyAt(line, 'thenPerTerm'),
    until: isRecord(term) ? readString(term, 'end') : DASH,
  }
}

/** The only handlers whose intents are not in the catalog. A quote buys nothing. */
export const BILLING_HANDLERS = {
  'platform.billing.summary': callHandler('billingPricing.pricing.summary', noArgs, billingAnswer),
  'platform.billing.seatQuote': callHandler('billingPricing.pricing.quote', seatItems, seatQuoteAnswer),
}
