/*
 * Plans the emailing of an invoice or a receipt to its customer. Both plans find the document by
 * number, take the address from the customer record and return the arguments of the call with a
 * preview built from the same data. A null from any step means that there is nothing to send.
 */
import type { HandlerContext, PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import type { ReadKey } from '../../../model/read-keys'
import { moneyAt, readId, readItems, readOrDash, readString, readTrimmed } from '../../../model/readers'
import type { Slots } from '../../../model/slot-readers'
import { numberInWords, searchText } from '../../../words/candidates'

/** Only a document that a slot names by its whole number is sent. */
async function namedDocument(slots: Slots, context: HandlerContext, list: ReadKey): Promise<unknown> {
  // Without search text the list isn't read at all. Otherwise the search only narrows the list to
  // at most 10 candidates, and `numberInWords` makes the choice among them.
  const search = searchText(slots)
  if (!search) return null
  return numberInWords(readItems(await context.read(list, { search, pageSize: 10 })), slots, '')
}

/**
 * Stops with null for a missing document, one without a customer, or a customer without an
 * address. The same `to` goes into the arguments and the preview, so the person sees the address
 * that will be used.
 */
async function mailFor(document: unknown, context: HandlerContext) {
  const id = readId(document)
  const customerId = readString(document, 'customerId')
  if (!id || !customerId) return null
  const customer = await context.read('accounting.customers.get', customerId)
  const to = readTrimmed(customer, 'email')
  return to ? { args: [id, { to }], to, customer: readString(customer, 'name') } : null
}

export const emailInvoice: PlanHandler = {
  kind: 'plan',
  call: 'accounting.invoices.email',
  reads: ['accounting.invoices.list', 'accounting.customers.get'],
  nothingKey: 'ai.write.invoiceEmail.none',
  async plan(slots, context) {
    const invoice = await namedDocument(slots, context, 'accounting.invoices.list')
    // A void invoice is refused before the customer is read. When no invoice was found, the empty
    // status passes this check and `mailFor` ends the plan.
    if (readString(invoice, 'status') === 'void') return null
    const mail = await mailFor(invoice, context)
    if (!mail) return null
    return {
      args: mail.args,
      preview: previewRows({
        invoice: readString(invoice, 'number'),
        counterparty: mail.customer,
        outstanding: moneyAt(invoice, 'amountOutstanding'),
        recipient: mail.to,
      }),
    }
  },
}

export const emailReceipt: PlanHandler = {
  kind: 'plan',
  call: 'accounting.receipts.email',
  reads: ['accounting.receipts.list', 'accounting.customers.get'],
  nothingKey: 'ai.write.receiptEmail.none',
  async plan(slots, context) {
    const receipt = await namedDocument(slots, context, 'accounting.receipts.list')
    const mail = await mailFor(receipt, context)
    if (!mail) return null
    // The name on the receipt stands in when the customer record has none.
    // `convertedAmount.original` is shown ahead of `amount` whenever it is present.
    return {
      args: mail.args,
      preview: previewRows({
        document: readString(receipt, 'number'),
        counterparty: mail.customer || readOrDash(receipt, 'customerName'),
        amount: moneyAt(receipt, 'convertedAmount.original') ?? moneyAt(receipt, 'amount'),
        recipient: mail.to,
      }),
    }
  },
}
