/*
 * Connects each materials question to the API call that answers it. A builder is given the call
 * name and, where needed, a function that makes the arguments and one that shapes the answer; the
 * screen questions mostly need just the call name. The type-only import of MATERIALS is there for
 * the check at the end and adds no runtime dependency.
 */
import { callHandler, countHandler, emptyQuery, listHandler, noArgs, searchQuery } from '../../../model/builders'
import { dayPlusDays, todayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { MATERIALS } from '../intents'
import { expiringAnswer, missingBarcodesAnswer, valuationAnswer } from './answers'

/**
 * Counting and searching items share one call and differ only in the query builder. For expiring
 * stock the cut-off is today plus 30 days, so on 2025-03-12 it asks up to 2025-04-11; the intent's
 * description promises the same 30 days, so change both together. The warehouses screen alone
 * passes a search option, which goes with the optional query slot on its definition.
 */
export const MATERIALS_QUESTIONS = {
  'materials.stock.list': countHandler('materials.stockPositions', emptyQuery),
  'materials.items.count': countHandler('materials.items', emptyQuery),
  'materials.items.search': countHandler('materials.items', searchQuery),
  'materials.stock.low': listHandler('materials.lowStock', noArgs),
  'materials.transfers.list': listHandler('materials.transfers', emptyQuery),
  'materials.valuation.summary': callHandler('materials.dashboard', noArgs, valuationAnswer),
  'materials.stock.expiring': callHandler(
    'materials.expiringStock',
    (_, context) => [{ onOrBefore: dayPlusDays(todayOf(context), 30) }],
    expiringAnswer,
  ),
  'materials.labels.missingBarcodes': callHandler('materials.labelsMissingBarcodes', noArgs, missingBarcodesAnswer),

  'materials.screen.categories': screenHandler('materials.categories'),
  'materials.screen.units': screenHandler('materials.units'),
  'materials.screen.issues': screenHandler('materials.issues'),
  'materials.screen.warehouses': screenHandler('materials.warehouses', { search: 'search' }),
  'materials.screen.adjustments': screenHandler('materials.adjustments'),
  'materials.screen.stockCounts': screenHandler('materials.stockCounts'),
  'materials.screen.requisitions': screenHandler('materials.requisitions'),
  'materials.screen.purchaseOrders': screenHandler('materials.purchasing.list'),
  'materials.screen.suppliers': screenHandler('materials.suppliers'),
} satisfies SomeHandlersOf<typeof MATERIALS>
