/*
 * Finds the draft quotation whose number the user gave and plans the approval of its margin. The
 * number comes from the record slot, then the text slot, with the sentence passed along as a
 * further source. Drafts are read once, matched by number, and handed to planOrChoices with the
 * arguments and preview for a match.
 */
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { previewRows } from '../../../model/preview'
import { readId, readOrDash, readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { slotOf, textSlot } from '../../../model/slot-readers'
import { NONE_TO_PICK } from '../../../words/candidates'
import { numberedAs, numberWords } from '../../../words/fold'

/** Approves a draft quotation's low margin, and only one that is named by its whole number. */
export const approveMargin: PlanHandler = {
  kind: 'plan',
  call: 'travelQuoteExtras.margin.approve',
  reads: ['travelQuotations.quotations.list'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    // An empty or blank record slot falls through to the text slot because of the ||.
    const search = slotOf(slots, 'record')?.text.trim() || textSlot(slots)
    const words = numberWords(search, context.sentence)
    // With no number to go by, the plan ends before any read.
    if (words.length === 0) return null
    // An empty search is left out of the request instead of being sent as an empty string.
    const drafts = await context.read('travelQuotations.quotations.list', {
      status: 'draft',
      ...(search && { search }),
      pageSize: 100,
    })
    return planOrChoices(numberedAs(resultItems(drafts), words), namedBy('number'), quotation => ({
      args: [readId(quotation)],
      preview: previewRows({
        document: readString(quotation, 'number'),
        counterparty: readOrDash(quotation, 'clientName'),
        name: readOrDash(quotation, 'title'),
      }),
    }))
  },
}
