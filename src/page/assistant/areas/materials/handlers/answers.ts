import { type Answer, totalAndTop } from '../../../model/builders'
import { dateAt, figureAt, readCount, readItems, readNumberAt, readString } from '../../../model/readers'
import { firstNames } from '../../../model/rows'

export const valuationAnswer: Answer = result => ({
  items: readCount(result, 'itemsTracked'),
  outOfStock: readCount(result, 'outOfStock'),
  belowReorder: readCount(result, 'belowReorderPoint'),
  value: figureAt(result, 'stockValue'),
})

export const expiringAnswer: Answer = result => ({ ...totalAndTop(result), until: dateAt(result, 'onOrBefore') })

export const missingBarcodesAnswer: Answer = result => ({
  total: readNumberAt(result, 'total') ?? readItems(result).length,
  top: firstNames(readItems(result).map(item => `${readString(item, 'name')} (${readString(item, 'sku')})`)),
})
