import type { LookupHandler } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { readString } from '../../../model/readers'
import { firstNames, namedBy, totalOr } from '../../../model/rows'
import { textSlot } from '../../../model/slot-readers'
import { NO_SUCH_RECORD } from '../../../words/find-records'
import { supplierKindOf } from './supplier-kinds'

const supplierNames = (suppliers: readonly unknown[]) => firstNames(suppliers.map(namedBy('name', 'code')))

export const suppliersByKind: LookupHandler = {
  kind: 'lookup',
  reads: ['travel.suppliers.list'],
  nothingKey: NO_SUCH_RECORD,
  async lookup(slots, context) {
    const kind = supplierKindOf(context.sentence ?? '') ?? supplierKindOf(textSlot(slots))
    if (!kind) return null
    const result = await context.read('travel.suppliers.list', { supplierType: kind, pageSize: 100 })
    const suppliers = resultItems(result).filter(supplier => ['', kind].includes(readString(supplier, 'supplierType')))
    return {
      params: {
        kind: { word: `travel.suppliers.type.${kind}` },
        total: totalOr(result, suppliers),
        top: supplierNames(suppliers),
      },
    }
  },
}
