/*
 * Joins the logistics groups into one object, with every part built on the same transport. The
 * spreads are shallow and later ones win, so if two parts used the same group name, the earlier
 * part's calls under it would vanish.
 */
import type { Transport } from '../../request'
import { logisticsBillingEndpoints } from './billing'
import { logisticsFleetEndpoints } from './fleet'
import { logisticsManagementEndpoints } from './management'
import { logisticsMyRunEndpoints } from './my-run'
import { logisticsRoutesEndpoints } from './routes'
import { logisticsShipmentsEndpoints } from './shipments'
import { logisticsTrackingLinksEndpoints } from './tracking-links'

export const logisticsEndpoints = (transport: Transport) => ({
  ...logisticsShipmentsEndpoints(transport),
  ...logisticsFleetEndpoints(transport),
  ...logisticsRoutesEndpoints(transport),
  ...logisticsBillingEndpoints(transport),
  ...logisticsMyRunEndpoints(transport),
  ...logisticsTrackingLinksEndpoints(transport),
  ...logisticsManagementEndpoints(transport),
})
