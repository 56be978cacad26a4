/*
 * Plans the sending of an invoice, quote or receipt over WhatsApp. One factory makes all three
 * plans: it finds the document by number, refuses those that aren't issued, asks whether the
 * customer can be reached and only then returns the call with its preview.
 */
import { lookUp } from '@velto/core'
import type { PlanHandler, SomeHandlersOf } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import type { ReadKey } from '../../../model/read-keys'
import { readAt, readId, readItems, readOrDash, readString } from '../../../model/readers'
import { numberInWords, searchText, sentenceWords } from '../../../words/candidates'
import type { ACCOUNTING } from '../intents'

const WHATSAPP_REFUSALS = {
  noConsent: 'whatsapp.error.noConsent',
  noPhone: 'whatsapp.error.documentNoPhone',
  notConnected: 'whatsapp.error.documentNotConnected',
  noTemplate: 'whatsapp.error.documentNoTemplate',
}

const NOT_ISSUED = new Set(['void', 'draft', 'cancelled'])

/**
 * `type` is sent to the reach check and must name the same sort of document as `list` and `call`;
 * the quote plan passes `quotation`, not `quote`.
 */
const whatsappDocumentPlan = (list: ReadKey, call: ReadKey, type: string, nothingKey: string): PlanHandler => ({
  kind: 'plan',
  call,
  reads: [list, 'whatsapp.documents.reach'],
  nothingKey,
  async plan(slots, context) {
    const named = searchText(slots)
    // Text from the slots wins. Otherwise the words of the sentence that hold a digit are tried,
    // so INV-204 counts and a plain name doesn't. Only the first is searched for, but all of them
    // take part in the match below.
    const numbers = named ? [named] : sentenceWords(context.sentence).filter(word => /\d/.test(word))
    if (numbers.length === 0) return null
    const found = readItems(await context.read(list, { search: numbers[0], pageSize: 10 }))
    const document = numberInWords(found, slots, numbers.join(' '))
    const id = readId(document)
    if (!id || NOT_ISSUED.has(readString(document, 'status'))) return null

    const reach = await context.read('whatsapp.documents.reach', { type, id })
    if (readAt(reach, 'ok') === false) {
      // The reason becomes a message the person can act on, and one that isn't in the table falls
      // back to `notConnected`.
      return { nothing: lookUp(WHATSAPP_REFUSALS)(readString(reach, 'reason')) ?? WHATSAPP_REFUSALS.notConnected }
    }
    return {
      args: [id],
      preview: previewRows({
        document: readString(document, 'number'),
        counterparty: readString(document, 'customerName') || readOrDash(document, 'partyName'),
        channel: context.text('ai.write.channel.whatsapp', {}),
      }),
    }
  },
})

export const WHATSAPP_DOCUMENT_PLANS = {
  'accounting.invoices.whatsapp': whatsappDocumentPlan(
    'accounting.invoices.list',
    'whatsapp.documents.invoice',
    'invoice',
    'ai.write.invoiceWhatsapp.notFound',
  ),
  'accounting.quotes.whatsapp': whatsappDocumentPlan(
    'accounting.quotes.list',
    'whatsapp.documents.quote',
    'quotation',
    'ai.write.quoteWhatsapp.notFound',
  ),
  'accounting.receipts.whatsapp': whatsappDocumentPlan(
    'accounting.receipts.list',
    'whatsapp.documents.receipt',
    'receipt',
    'ai.write.receiptWhatsapp.notFound',
  ),
} satisfies SomeHandlersOf<typeof ACCOUNTING>
