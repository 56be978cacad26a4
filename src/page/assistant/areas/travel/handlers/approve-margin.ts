import { planOrChoices } from '../../../model/choices'
import type { PlanHandler } from '../../../model/handler'
import { rowsOf } from '../../../model/lists'
import { readOrDash, readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { slotOf, textSlot } from '../../../model/slot-readers'
import { numberedAs, numberWords } from '../../../words/fold'

/** Approves a draft quotation's low margin, and only one that is named by its whole number. */
export const approveMargin: PlanHandler = {
  kind: 'plan',
  call: 'travelQuoteExtras.margin.approve',
  reads: ['travelQuotations.quotations.list'],
  nothingKey: 'ai.write.pick.none',
  async plan(slots, context) {
    const search = slotOf(slots, 'record')?.text.trim() || textSlot(slots)
    const words = numberWords(search, context.sentence)
    if (words.length === 0) return null
    const drafts = await context.read('travelQuotations.quotations.list', {
      status: 'draft',
      ...(search && { search }),
      pageSize: 100,
    })
    return planOrChoices(numberedAs(rowsOf(drafts), words), namedBy('number'), quotation => ({
      args: [readString(quotation, 'id')],
      preview: [
        { field: 'document', value: readString(quotation, 'number') },
        { field: 'counterparty', value: readOrDash(quotation, 'clientName') },
        { field: 'name', value: readOrDash(quotation, 'title') },
      ],
    }))
  },
}
