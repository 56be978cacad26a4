/*
 * Plans a follow-up for one late customer invoice: it reads the ageing report, picks an invoice,
 * reads its customer and returns the arguments for follow.create with a matching preview.
 * Returning null at any step ends in the nothingKey message, and nothing is written.
 */
import type { PlanHandler } from '../../../model/handler'
import { moneyOf } from '../../../model/money'
import { listedOf, previewRows } from '../../../model/preview'
import { readTrimmed } from '../../../model/readers'
import { overdueAgeingRows, type OverdueRow } from '../../accounting/handlers/overdue'

/**
 * Equal amounts are settled by days overdue, so 500 at 40 days beats 500 at 5. toSorted leaves the
 * caller's rows untouched, and an empty list gives undefined.
 */
const largestOverdue = (rows: readonly OverdueRow[]) =>
  rows.toSorted((one, other) => other.outstandingMinor - one.outstandingMinor || other.daysOverdue - one.daysOverdue)[0]

/** Opens a follow-up on the largest overdue invoice. */
export const chaseInvoice: PlanHandler = {
  kind: 'plan',
  call: 'follow.create',
  reads: ['accounting.reports.arAgeing', 'accounting.customers.get'],
  nothingKey: 'ai.write.chase.none',
  async plan(_, context) {
    const { rows, listed, of } = overdueAgeingRows(await context.read('accounting.reports.arAgeing', {}))
    const invoice = largestOverdue(rows)
    // The party id is needed for the customer read, so an invoice without one ends the plan; the
    // next largest is not tried.
    if (!invoice?.partyId) return null
    const customer = readTrimmed(await context.read('accounting.customers.get', invoice.partyId), 'name')
    if (!customer) return null
    const subject = context.text('ai.write.chase.subject', { number: invoice.number })
    return {
      args: [
        {
          subject,
          counterpartyName: customer,
          counterpartyKind: 'customer',
          counterpartyPartyId: invoice.partyId,
          about: { app: 'accounting', type: 'invoice', id: invoice.id, label: invoice.number },
        },
      ],
      preview: previewRows({
        subject,
        counterparty: customer,
        invoice: invoice.number,
        outstanding: moneyOf(invoice, 'outstandingMinor'),
        daysOverdue: invoice.daysOverdue,
        listedOf: listedOf(listed, of),
      }),
    }
  },
}
