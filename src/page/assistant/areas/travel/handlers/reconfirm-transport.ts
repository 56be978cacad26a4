import { planOrChoices } from '../../../model/choices'
import { isoDatePlusDays } from '../../../model/days'
import type { PlanHandler } from '../../../model/handler'
import { readItems, readString } from '../../../model/readers'
import { MAX_CHOICES } from '../../../model/rows'
import { dotted } from './answers'

/** Marks one of tomorrow's orders. Nothing is sent to the supplier. */
export const reconfirmTransport: PlanHandler = {
  kind: 'plan',
  call: 'travelTransport.orders.setStatus',
  reads: ['travelTransport.orders.list'],
  nothingKey: 'ai.write.pick.none',
  async plan(_, context) {
    const tomorrow = isoDatePlusDays(context.now, 1)
    const result = await context.read('travelTransport.orders.list', {
      status: 'confirmed',
      from: tomorrow,
      to: tomorrow,
      pageSize: 50,
    })
    const orders = readItems(result).filter(order => readString(order, 'id'))
    return planOrChoices(orders.slice(0, MAX_CHOICES), dotted('number', 'supplierName'), order => ({
      args: [readString(order, 'id'), { status: 'reconfirmed' }],
      preview: [
        { field: 'document', value: readString(order, 'number') },
        { field: 'counterparty', value: readString(order, 'supplierName') },
      ],
    }))
  },
}
