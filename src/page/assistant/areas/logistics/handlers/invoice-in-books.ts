import { isRecord } from '@velto/api-client/json'
import { lookUp } from '@velto/core'
import { lookupEach } from '../../../model/choices'
import type { AnswerParams, LookupHandler } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { DASH, readAt, readOrDash, readString } from '../../../model/readers'
import { slotOf } from '../../../model/slot-readers'
import { NO_SUCH_RECORD } from '../../../words/find-records'
import { numberedAs, numberWords } from '../../../words/fold'

const LEDGER_STATE_WORDS = lookUp({
  draft: 'ai.answer.value.ledger.draft',
  not_linked: 'ai.answer.value.ledger.notLinked',
  before_link: 'ai.answer.value.ledger.beforeLink',
  posted: 'ai.answer.value.ledger.posted',
  pending: 'ai.answer.value.ledger.pending',
  held: 'ai.answer.value.ledger.held',
  reversed: 'ai.answer.value.ledger.reversed',
  void_held: 'ai.answer.value.ledger.voidHeld',
  never_posted: 'ai.answer.value.ledger.neverPosted',
})

function ledgerStateOf(invoice: unknown): AnswerParams {
  const ledger = readAt(invoice, 'ledger')
  const state = isRecord(ledger) ? readString(ledger, 'state') : 'draft'
  const word = LEDGER_STATE_WORDS(state)
  return {
    number: readOrDash(invoice, 'number'),
    state: word ? { word } : DASH,
    entry: readOrDash(ledger, state === 'reversed' ? 'reversalNumber' : 'entryNumber'),
  }
}

export const invoiceInBooks: LookupHandler = {
  kind: 'lookup',
  reads: ['logistics.invoices.list', 'logistics.invoices.get'],
  nothingKey: NO_SUCH_RECORD,
  async lookup(slots, context) {
    const words = numberWords(slotOf(slots, 'record')?.text.trim() ?? '', context.sentence)
    if (words.length === 0) return null
    const invoices = resultItems(await context.read('logistics.invoices.list', { pageSize: 100 }))
    return lookupEach(numberedAs(invoices, words), async (invoice, id) => ({
      label: readString(invoice, 'number'),
      params: ledgerStateOf(await context.read('logistics.invoices.get', id)),
    }))
  },
}
