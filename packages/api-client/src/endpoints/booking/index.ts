/*
 * Merges the four booking groups into one flat object over one transport; top-level keys must stay
 * distinct, since a later spread replaces an earlier group.
 */
import type { Transport } from '../../request'
import { bookingAppointmentsEndpoints } from './appointments'
import { bookingCalendarsEndpoints } from './calendars'
import { bookingPageEndpoints } from './page'
import { bookingResourcesEndpoints } from './resources'

export const bookingEndpoints = (transport: Transport) => ({
  ...bookingAppointmentsEndpoints(transport),
  ...bookingResourcesEndpoints(transport),
  ...bookingPageEndpoints(transport),
  ...bookingCalendarsEndpoints(transport),
})
