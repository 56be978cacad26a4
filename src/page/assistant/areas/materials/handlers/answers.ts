/*
 * Turns raw materials API results into the named values that answers are worded with. Results
 * arrive untyped, so fields are read through the shared readers and not directly.
 */
import { type Answer, totalAndTop } from '../../../model/builders'
import { dateAt, figureAt, readItems, readNumber, readString } from '../../../model/readers'
import { firstNames, totalOr } from '../../../model/rows'

/**
 * The names on the left are the answer's own; itemsTracked, for one, becomes items.
 */
export const valuationAnswer: Answer = result => ({
  items: readNumber(result, 'itemsTracked'),
  outOfStock: readNumber(result, 'outOfStock'),
  belowReorder: readNumber(result, 'belowReorderPoint'),
  value: figureAt(result, 'stockValue'),
})

/**
 * until repeats the cut-off date found in the result, not the one the handler sent.
 */
export const expiringAnswer: Answer = result => ({ ...totalAndTop(result), until: dateAt(result, 'onOrBefore') })

/**
 * Each row becomes one text before the list is shortened, so name "Nut" with sku "B1" reads "Nut
 * (B1)".
 */
export const missingBarcodesAnswer: Answer = result => ({
  total: totalOr(result, readItems(result)),
  top: firstNames(readItems(result).map(item => `${readString(item, 'name')} (${readString(item, 'sku')})`)),
})
