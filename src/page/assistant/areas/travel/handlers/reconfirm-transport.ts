import { planOrChoices } from '../../../model/choices'
import { isoDatePlusDays } from '../../../model/days'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readId, readItems, readString } from '../../../model/readers'
import { dotted, MAX_CHOICES } from '../../../model/rows'
import { NONE_TO_PICK } from '../../../words/candidates'

/** Marks one of tomorrow's orders. Nothing is sent to the supplier. */
export const reconfirmTransport: PlanHandler = {
  kind: 'plan',
  call: 'travelTransport.orders.setStatus',
  reads: ['travelTransport.orders.list'],
  nothingKey: NONE_TO_PICK,
  async plan(_, context) {
    const tomorrow = isoDatePlusDays(context.now, 1)
    const result = await context.read('travelTransport.orders.list', {
      status: 'confirmed',
      from: tomorrow,
      to: tomorrow,
      pageSize: 50,
    })
    const orders = readItems(result).filter(order => readId(order))
    return planOrChoices(orders.slice(0, MAX_CHOICES), dotted('number', 'supplierName'), order => ({
      args: [readId(order), { status: 'reconfirmed' }],
      preview: previewRows({
        document: readString(order, 'number'),
        counterparty: readString(order, 'supplierName'),
      }),
    }))
  },
}
