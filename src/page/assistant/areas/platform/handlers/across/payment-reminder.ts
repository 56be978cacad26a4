/*
 * Plans one reminder e-mail to a customer who owes money, and offers a choice when several fit.
 * The customer is found by a record reference or by the name left in the sentence, then must owe
 * something and have an e-mail address, and the person's own mailbox must be readable. Each
 * customer that passes gets a draft with the open documents, the totals and a preview of what
 * would be sent. Nothing is sent here: the plan only returns the arguments for the mail call.
 */
import { isRecord } from '@velto/api-client/json'
import { isSupportedLocale } from '@velto/i18n'
import { writeOrChoices } from '../../../../model/choices'
import type { Choice, HandlerContext, PlanHandler, PlannedWrite } from '../../../../model/handler'
import { moneyOf, moneyText } from '../../../../model/money'
import { previewRows, repeatedRows } from '../../../../model/preview'
import {
  DASH,
  readArray,
  readId,
  readNumber,
  readRecords,
  readString,
  readTrimmed,
  type Row,
} from '../../../../model/readers'
import { sumOf } from '../../../../model/rows'
import type { Slots } from '../../../../model/slot-readers'
import { NO_SUCH_RECORD } from '../../../../words/find-records'
import { candidatesIn, customerIn } from './customer'
import { reminderCustomerName } from './customer-name'

/**
 * Anchored at both ends, so a record slot of another kind, or one with further characters, is
 * ignored and the name in the sentence is used instead.
 */
const PARTY_REFERENCE = /^(?:party|travelClient):[A-Za-z0-9-]{1,36}$/

const referenceIn = (slots: Slots) =>
  slots.find(({ type, value }) => type === 'record' && typeof value === 'string' && PARTY_REFERENCE.test(value))?.value

/**
 * A reference wins over the sentence: the name is then sent empty and the reference goes along as
 * a second argument. With neither, no read is made and the list is empty.
 */
async function findCustomers(slots: Slots, context: HandlerContext): Promise<Row[]> {
  const reference = referenceIn(slots)
  const name = reference ? '' : reminderCustomerName(context.sentence)
  if (!reference && !name) return []
  const result = await context.read('aiAcross.customer', name, ...(reference ? [reference] : []))
  const only = customerIn(result)
  if (only) return [only]
  // Unlike the lookup in customer.ts these reads run together. Promise.all keeps the order of the
  // candidates, but one failed read fails the whole search.
  const reads = candidatesIn(result).map(candidate => context.read('aiAcross.customer', name, readId(candidate)))
  return (await Promise.all(reads)).map(customerIn).filter(isRecord)
}

/** The key of the reason why the person can't send mail, if there is one. */
async function mailboxRefusal(context: HandlerContext): Promise<string | undefined> {
  // The settings themselves are not used; the read only shows whether the mailbox can be reached.
  try {
    await context.read('mail.readSettings')
    return undefined
  } catch (error) {
    // The message is checked before the status, so a mailbox that isn't connected gets its own
    // reason whatever status comes with it. 403 and 404 mean no mail for this person, and any
    // other failure is told as unreadable.
    if (readString(error, 'message') === 'mail.error.notConnected') return 'ai.write.remind.noMailbox'
    return [403, 404].includes(readNumber(error, 'status'))
      ? 'ai.write.remind.noMail'
      : 'ai.write.remind.mailUnreadable'
  }
}

const isPositive = (money: unknown) => readNumber(money, 'amount') > 0

const emailOf = (customer: Row) => readTrimmed(customer, 'who.email')

/** What the dockets and invoices leave of a total is owed at the till. */
function owedRecords(customer: Row, tillLabel: string) {
  // The documents that explain the debt by name; they are also what gets subtracted from the
  // totals below.
  const documents = [
    ...readRecords(customer, 'dockets')
      .filter(docket => isRecord(docket.owes))
      .map(docket => ({ label: readString(docket, 'number'), money: moneyOf(docket.owes) })),
    ...readArray(customer, 'invoices')
      .filter(isPositive)
      .map(invoice => ({ label: readString(invoice, 'number'), money: moneyOf(invoice) })),
  ]
  // Worked out per currency: 500 EUR owed, with a docket of 200 EUR and an invoice of 180 EUR,
  // leaves 120 EUR under the till label. A document in USD does not lower the EUR rest.
  const rests = readArray(customer, 'owed').map(entry => {
    const { amount, currency, precision } = moneyOf(entry)
    const covering = documents.filter(({ money }) => money.currency === currency)
    return { label: tillLabel, money: { amount: amount - sumOf(covering, 'money.amount'), currency, precision } }
  })
  // A rest of zero or less means that the documents already cover the total, so it gets no line.
  return [...documents, ...rests.filter(({ money }) => isPositive(money))]
}

async function reminderDraft(customer: Row, context: HandlerContext): Promise<Choice<PlannedWrite>> {
  const { language } = customer
  // The customer's language is used only if it is a supported locale and the context can write in
  // a given language; otherwise the text comes from context.text.
  const say = async (key: string, params = {}) =>
    isSupportedLocale(language) && context.textIn ? context.textIn(language, key, params) : context.text(key, params)

  const name = readString(customer, 'who.name')
  const totals = readArray(customer, 'owed').map(entry => moneyOf(entry))
  const tillLabel = await say('ai.write.remind.tillAccount')
  const records = owedRecords(customer, tillLabel).map(({ label, money }) => `${label} — ${moneyText(money)}`)
  const subject = await say('ai.write.remind.subject')
  const body = await say('ai.write.remind.body', {
    name,
    records: records.map(record => `• ${record}`).join('\n') || DASH,
    totals: totals.map(moneyText).join(', '),
  })
  // Arguments and preview are built from the same subject, body and address, so the person
  // confirms exactly what is passed to the call. Keep them in step when changing either.
  return {
    label: name,
    args: [{ to: [emailOf(customer)], subject, body }],
    preview: [
      ...previewRows({ counterparty: name, recipient: emailOf(customer) }),
      ...repeatedRows('outstanding', totals),
      ...repeatedRows('document', records),
      ...previewRows({ subject, message: body }),
    ],
  }
}

/** One e-mail about all that a customer owes, in the customer's language. */
export const PAYMENT_REMINDER_PLAN: PlanHandler = {
  kind: 'plan',
  call: 'mail.send',
  reads: ['aiAcross.customer', 'mail.readSettings'],
  nothingKey: NO_SUCH_RECORD,
  recheck: true,
  async plan(slots, context) {
    // The checks run from the customer to the mailbox, so each refusal names the first thing that
    // stands in the way, and the mail settings are read only once there is somebody to write to.
    const customers = await findCustomers(slots, context)
    if (customers.length === 0) return null
    // One positive amount in any currency is enough to count as owing.
    const owing = customers.filter(customer => readArray(customer, 'owed').some(isPositive))
    if (owing.length === 0) return { nothing: 'ai.write.remind.nothingOwed' }
    const reachable = owing.filter(emailOf)
    if (reachable.length === 0) return { nothing: 'ai.write.remind.noEmail' }
    const refusal = await mailboxRefusal(context)
    if (refusal) return { nothing: refusal }
    return writeOrChoices(await Promise.all(reachable.map(customer => reminderDraft(customer, context))))
  },
}
