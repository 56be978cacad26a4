/*
 * Answers the rental questions that need one read: bookings and folios by a fixed status, an asset
 * search, the dashboard and two screens.
 */
import { callHandler, listHandler, noArgs, searchQuery } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { RENTAL } from '../intents'
import { dashboardAnswer } from './answers'

/**
 * Out and reserved share one call and differ only in `status`. The screen handlers name the field
 * that holds their rows, such as `renters`.
 */
export const RENTAL_QUESTIONS = {
  'rental.bookings.out': listHandler('rental.bookings.list', () => [{ status: 'out' }]),
  'rental.bookings.reserved': listHandler('rental.bookings.list', () => [{ status: 'reserved' }]),
  'rental.folios.open': listHandler('rental.folios.list', () => [{ status: 'open' }]),
  'rental.assets.search': listHandler('rental.assets.list', searchQuery),
  'rental.dashboard.today': callHandler('rental.dashboard.summary', noArgs, dashboardAnswer),

  'rental.screen.renters': screenHandler('rental.renters.list', {}, ['renters']),
  'rental.screen.catalogue': screenHandler('rental.catalogue.list', {}, ['assetTypes']),
} satisfies SomeHandlersOf<typeof RENTAL>
