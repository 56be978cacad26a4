/*
 * Merges six groups of travel calls over one transport into a single object. If two groups used
 * the same top-level name, the later spread would replace the earlier one whole.
 */
import type { Transport } from '../../request'
import { travelDocketsEndpoints } from './dockets'
import { travelInboundEndpoints } from './inbound'
import { travelPackagesEndpoints } from './packages'
import { travelPartiesEndpoints } from './parties'
import { travelReportsEndpoints } from './reports'
import { travelSalesEndpoints } from './sales'

export const travelEndpoints = (transport: Transport) => ({
  ...travelDocketsEndpoints(transport),
  ...travelPartiesEndpoints(transport),
  ...travelSalesEndpoints(transport),
  ...travelPackagesEndpoints(transport),
  ...travelInboundEndpoints(transport),
  ...travelReportsEndpoints(transport),
})
