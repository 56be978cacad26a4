/*
 * Joins the separate hotel factories into one flat object of endpoint groups. The caller supplies
 * one transport, and each factory receives that same instance, so the groups share its behaviour.
 * The result is built afresh on each call and nothing is cached here.
 */
import type { Transport } from '../../request'
import { hotelAgentsEndpoints } from './agents'
import { hotelBookingRulesEndpoints } from './booking-rules'
import { hotelDiningEndpoints } from './dining'
import { hotelFoliosEndpoints } from './folios'
import { hotelFrontDeskEndpoints } from './front-desk'
import { hotelFrontOfficeEndpoints } from './front-office'
import { hotelGuestOnlineEndpoints } from './guest-online'
import { hotelGuestsEndpoints } from './guests'
import { hotelHousekeepingEndpoints } from './housekeeping'
import { hotelKeyCardsEndpoints } from './key-cards'
import { hotelPurchasingEndpoints } from './purchasing'
import { hotelRatesEndpoints } from './rates'
import { hotelReportsEndpoints } from './reports'
import { hotelReservationsEndpoints } from './reservations'
import { hotelRoomsEndpoints } from './rooms'
import { hotelSettingsEndpoints } from './settings'
import { hotelStaffEndpoints } from './staff'

/**
 * Spreading merges top-level keys only, and a later line wins. If two factories both returned a
 * group named rooms, the later one would replace the earlier group whole instead of adding its
 * functions to it. Group names therefore have to stay unique across these factories, and a new
 * factory takes effect only once it is spread here.
 */
export const hotelEndpoints = (transport: Transport) => ({
  ...hotelRoomsEndpoints(transport),
  ...hotelRatesEndpoints(transport),
  ...hotelReservationsEndpoints(transport),
  ...hotelBookingRulesEndpoints(transport),
  ...hotelFrontDeskEndpoints(transport),
  ...hotelGuestsEndpoints(transport),
  ...hotelFoliosEndpoints(transport),
  ...hotelHousekeepingEndpoints(transport),
  ...hotelDiningEndpoints(transport),
  ...hotelPurchasingEndpoints(transport),
  ...hotelFrontOfficeEndpoints(transport),
  ...hotelAgentsEndpoints(transport),
  ...hotelGuestOnlineEndpoints(transport),
  ...hotelStaffEndpoints(transport),
  ...hotelReportsEndpoints(transport),
  ...hotelSettingsEndpoints(transport),
  ...hotelKeyCardsEndpoints(transport),
})
