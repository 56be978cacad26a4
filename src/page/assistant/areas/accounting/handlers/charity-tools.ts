/*
 * Answers the assistant's questions about donations, donors and funds. The two gift runs share
 * `readGifts`, which reads the totals, takes the period from them and then reads the gift list,
 * after which `giftRow` shapes the rows that fit the limit. The fund run reads the fund list once
 * and then the position and budget of each fund it shows. Both donor runs hand back a single read
 * as it comes. Full counts travel beside the cut rows, so an answer can say how much it leaves
 * out.
 */
import { argsPeriod, defineTools, itemsOutOf, limitOr, whenGiven } from '../../../agent/define-tools'
import { safeRead } from '../../../agent/tools'
import { noArgs } from '../../../model/builders'
import type { HandlerContext, SomeHandlersOf } from '../../../model/handler'
import {
  filledOrNull,
  isTrue,
  readArray,
  readAt,
  readId,
  readItems,
  readNumber,
  readString,
  type Row,
} from '../../../model/readers'
import { MAX_NAMES } from '../../../model/rows'
import { slotPeriod } from '../../../model/slot-readers'
import type { ACCOUNTING } from '../intents'
import {
  activeFunds,
  currencySum,
  fundName,
  fundsAnswer,
  lapsedDonorsAnswer,
  receiptsAnswer,
  receivedAnswer,
  topDonorsAnswer,
} from './charity-answers'

/**
 * Dates in the totals win, and `||` lets an empty string fall back to the asked date. If the
 * totals carry `from` 2025-01-01 but a blank `to`, the period runs from 2025-01-01 to the `to`
 * that was asked.
 */
const reportedPeriod = (totals: unknown, asked: Row) =>
  whenGiven({ from: readString(totals, 'from') || asked.from, to: readString(totals, 'to') || asked.to })

/** The gifts are read for the period that the server chose for the totals, so that the two agree. */
async function readGifts(args: Row, context: HandlerContext) {
  // This read has to finish first: the list below is asked for the period found here, so the two
  // can't run side by side.
  const totals = await context.read('accounting.donations.totals', argsPeriod(args))
  const period = reportedPeriod(totals, args)
  const gifts = readItems(await context.read('accounting.donations.list', { ...period, status: 'recorded' }))
  return { totals, period, gifts }
}

/**
 * A fund with an empty id is dropped, or it would sit under a blank key that a gift with a blank
 * `fundId` could match. If two funds had the same id, the later name would win.
 */
async function fundNames(context: HandlerContext): Promise<Map<string, string>> {
  const funds = readItems(await safeRead(context, 'accounting.funds.list')).filter(fund => readId(fund))
  return new Map(funds.map(fund => [readId(fund), fundName(fund)]))
}

/**
 * `fund` is null when no map is passed as well as when the map doesn't hold the gift's `fundId`,
 * so a null here doesn't prove that the gift has no fund.
 */
const giftRow = (gift: unknown, funds?: ReadonlyMap<string, string>) => ({
  donor: filledOrNull(gift, 'donorName'),
  receivedOn: readString(gift, 'receivedOn'),
  amount: readAt(gift, 'amount'),
  kind: readString(gift, 'kind'),
  fund: funds?.get(readString(gift, 'fundId')) ?? null,
  receiptNumber: filledOrNull(gift, 'receiptNumber'),
})

async function giftsReceived(args: Row, context: HandlerContext) {
  const { totals, period, gifts } = await readGifts(args, context)
  const funds = await fundNames(context)
  // The rows are cut to the limit, so the full count comes from the totals instead. With 120 gifts
  // and a limit of 50, 50 rows go out beside a count of 120.
  const items = gifts.slice(0, limitOr(args, 50)).map(gift => giftRow(gift, funds))
  return { ...period, totals: readArray(totals, 'currencies'), ...itemsOutOf(currencySum(totals, 'gifts'), items) }
}

async function giftsReceipted(args: Row, context: HandlerContext) {
  const { totals, period, gifts } = await readGifts(args, context)
  // The filter runs before the cut, so gifts without a receipt don't use up the limit. With a
  // limit of 2 and gifts marked no, yes, yes, both receipted ones are listed; cutting first would
  // leave one.
  const items = gifts
    .filter(gift => readString(gift, 'receiptNumber'))
    .slice(0, limitOr(args, 50))
    .map(gift => giftRow(gift))
  const receipted = readArray(totals, 'currencies').map(row => ({
    currency: readString(row, 'currency'),
    kind: readString(row, 'kind'),
    receipted: readNumber(row, 'receipted'),
  }))
  return { ...period, receipted, ...itemsOutOf(currencySum(totals, 'receipted'), items) }
}

/**
 * The currency of the position is preferred, as it belongs to the balance shown, and the fund's
 * own is the fallback. Budget totals are given only when `hasBudget` is true, so null means no
 * budget and not a budget of zero.
 */
async function fundItem(fund: unknown, context: HandlerContext) {
  const id = readId(fund)
  const position = await safeRead(context, 'accounting.funds.position', id)
  const budget = await safeRead(context, 'accounting.funds.budget', id)
  return {
    code: readString(fund, 'code'),
    name: readString(fund, 'name'),
    restriction: readString(fund, 'restriction'),
    restrictedUntil: filledOrNull(fund, 'restrictedUntil'),
    purpose: filledOrNull(fund, 'purpose'),
    currency: filledOrNull(position, 'currency') ?? filledOrNull(fund, 'currency'),
    balance: readAt(position, 'balance'),
    held: readAt(position, 'held'),
    budget: isTrue(budget, 'hasBudget') ? readAt(budget, 'totals') : null,
  }
}

async function fundsStanding(args: Row, context: HandlerContext) {
  // The cut comes before the reads per fund, which keeps their number down: 30 active funds with a
  // limit of 20 cost 40 further reads, not 60. `Promise.all` keeps the order of the funds, and
  // `funds.length` still reports 30.
  const funds = activeFunds(await context.read('accounting.funds.list'))
  const items = await Promise.all(funds.slice(0, limitOr(args, 20)).map(fund => fundItem(fund, context)))
  // The flags tell the agent that there are no such registers to ask.
  return { funds: funds.length, ...itemsOutOf(funds.length, items), grantsRegister: false, pledgesRegister: false }
}

/**
 * `args` starts from the slots of a sentence, while `run` starts from named arguments. Where a
 * `run` reads more than its `call`, `reads` lists the keys it uses, so a read added to a helper
 * such as `fundItem` must be added there too.
 */
export const CHARITY_HANDLERS = defineTools({
  'accounting.donations.received': {
    call: 'accounting.donations.totals',
    args: slots => [slotPeriod(slots)],
    answerParams: receivedAnswer,
    reads: ['accounting.donations.totals', 'accounting.donations.list', 'accounting.funds.list'],
    run: giftsReceived,
  },
  'accounting.donors.top': {
    call: 'accounting.donations.ranking',
    args: slots => [slotPeriod(slots), MAX_NAMES],
    answerParams: topDonorsAnswer,
    run: (args, context) => context.read('accounting.donations.ranking', argsPeriod(args), limitOr(args, 20)),
  },
  'accounting.donors.lapsed': {
    call: 'accounting.donations.lastGifts',
    args: () => [MAX_NAMES],
    answerParams: lapsedDonorsAnswer,
    run: (args, context) => context.read('accounting.donations.lastGifts', limitOr(args, 20)),
  },
  'accounting.funds.standing': {
    call: 'accounting.funds.list',
    args: noArgs,
    answerParams: fundsAnswer,
    reads: ['accounting.funds.list', 'accounting.funds.position', 'accounting.funds.budget'],
    run: fundsStanding,
  },
  'accounting.donations.receipts': {
    call: 'accounting.donations.totals',
    args: slots => [slotPeriod(slots)],
    answerParams: receiptsAnswer,
    reads: ['accounting.donations.totals', 'accounting.donations.list'],
    run: giftsReceipted,
  },
}) satisfies SomeHandlersOf<typeof ACCOUNTING>
