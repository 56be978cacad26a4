/*
 * Answers a question about one customer with a single set of parameters: contact, documents, mail,
 * debts, recent activities and the next step. The name comes from the text slot or, failing that,
 * from the sentence, and goes to one server read. That read gives either a customer, which is
 * answered at once, or candidates, each of which is read again by its id and offered as a choice.
 * The payment reminder reuses customerIn and candidatesIn, so both features tell the two kinds of
 * result apart in the same way.
 */
import { isRecord } from '@velto/api-client/json'
import { lookUp } from '@velto/core'
import { wholeCharacters } from '@velto/core/cut-text'
import type { HandlerContext, LookupHandler, ShownValue } from '../../../../model/handler'
import { DASH, readArray, readAt, readId, readItems, readOrDash, readString, type Row } from '../../../../model/readers'
import { dashedLine, joinByDashes, MAX_CHOICES, MAX_NAMES, namedBy, totalOr } from '../../../../model/rows'
import { textSlot } from '../../../../model/slot-readers'
import { NO_SUCH_RECORD } from '../../../../words/find-records'
import { customerNameIn } from './customer-name'
import { hiddenAppsWord, totalsParam, wordOrDash } from './shared'

const MAX_ACTIVITIES = 3

/**
 * Maps the step key sent by the server to a text key. A key that is not listed here ends as a dash
 * through wordOrDash.
 */
const NEXT_STEP_WORDS = {
  chaseLate: 'ai.across.next.chaseLate',
  askToPay: 'ai.across.next.askToPay',
  followQuotation: 'ai.across.next.followQuotation',
  prepareDeparture: 'ai.across.next.prepareDeparture',
  nothingOpen: 'ai.across.next.nothingOpen',
}

export function customerIn(result: unknown): Row | undefined {
  const customer = readAt(result, 'customer')
  return isRecord(customer) ? customer : undefined
}

/** The server gives these in place of a customer when the name fits several. */
export const candidatesIn = (result: unknown): unknown[] => readArray(result, 'candidates').slice(0, MAX_CHOICES)

/** Null when it isn't known: an empty search would count everybody's follow-ups. */
async function openFollowUpCount(context: HandlerContext, name: string): Promise<number | null> {
  if (!name) return null
  try {
    // The search runs on the name, not on an id, so it counts the person's own open follow-ups
    // that match this text.
    const result = await context.read('follow.list', { scope: 'mine', state: 'open', search: name, pageSize: 50 })
    return totalOr(result, readItems(result))
  } catch {
    // A failed read must not cost the person the rest of the answer; customerAnswer shows null as
    // a dash.
    return null
  }
}

/**
 * A missing or unknown state falls to the default and is told as not shown, never as "none", which
 * would claim that there is no mail.
 */
function mailParam(mail: unknown): ShownValue {
  switch (readString(mail, 'state')) {
    case 'shown':
      return { names: readItems(mail).map(item => dashedLine(item, 'date', 'subject')) }
    case 'none':
      return { word: 'ai.across.mail.none' }
    case 'noAddress':
      return { word: 'ai.across.mail.noAddress' }
    default:
      return { word: 'ai.across.mail.notShown' }
  }
}

const activityLine = (activity: unknown) =>
  joinByDashes(readString(activity, 'date'), wholeCharacters(readString(activity, 'text'), 80))

/**
 * The docket count covers the whole list, while the lines beside it stop at MAX_NAMES. A follow-up
 * count of 0 stays 0, because only null becomes a dash.
 */
function customerAnswer(customer: Row, followUps: number | null, result: unknown) {
  const dockets = readArray(customer, 'dockets')
  const about = readString(customer, 'nextStep.about')
  return {
    name: readOrDash(customer, 'who.name'),
    contact: { names: [readString(customer, 'who.email'), readString(customer, 'who.phone')].filter(Boolean) },
    dockets: dockets.length,
    docketList: { names: dockets.slice(0, MAX_NAMES).map(docket => dashedLine(docket, 'number', 'title', 'date')) },
    quotations: readArray(customer, 'quotations').length,
    orders: readArray(customer, 'orders').length,
    invoices: readArray(customer, 'invoices').length,
    mail: mailParam(customer.mail),
    owed: totalsParam(readArray(customer, 'owed')),
    activities: { names: readArray(customer, 'activities').slice(0, MAX_ACTIVITIES).map(activityLine) },
    followUps: followUps ?? DASH,
    next: wordOrDash(lookUp(NEXT_STEP_WORDS)(readString(customer, 'nextStep.key'))),
    about: about && ` ${about}`,
    hidden: hiddenAppsWord(result),
  }
}

export const aboutCustomer: LookupHandler = {
  kind: 'lookup',
  reads: ['aiAcross.customer', 'follow.list'],
  nothingKey: NO_SUCH_RECORD,
  async lookup(slots, context) {
    const name = textSlot(slots) || customerNameIn(context.sentence)
    // Without a name there is nothing to look up, so no read is sent.
    if (!name) return null
    const result = await context.read('aiAcross.customer', name)
    const only = customerIn(result)
    if (only) {
      // Follow-ups are searched by the name on the customer's record, which may differ from what
      // the person typed.
      return { params: customerAnswer(only, await openFollowUpCount(context, readString(only, 'who.name')), result) }
    }

    const choices = []
    for (const candidate of candidatesIn(result)) {
      // Candidates are read one after another, so the choices keep the server's order.
      const own = await context.read('aiAcross.customer', name, readId(candidate))
      const customer = customerIn(own)
      // A candidate whose own read gives no customer is dropped, and the others still stand.
      if (!customer) continue
      // Null spares one follow-up read for each choice; the count then shows as a dash.
      choices.push({ label: namedBy('name', 'detail')(candidate), params: customerAnswer(customer, null, own) })
    }
    // The name fitted several, so the person confirms even the one that is left.
    return choices.length > 0 ? { choices } : null
  },
}
