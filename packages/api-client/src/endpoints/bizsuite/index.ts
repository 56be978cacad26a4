/*
 * Merges the six bizsuite groups into one flat object over the same transport. The spreads are
 * shallow, so a top-level key returned by two builders would keep just the later group, whole.
 */
import type { Transport } from '../../request'
import { bizsuiteManagementEndpoints } from './management'
import { bizsuitePartiesEndpoints } from './parties'
import { bizsuitePurchasingEndpoints } from './purchasing'
import { bizsuiteRequisitionsEndpoints } from './requisitions'
import { bizsuiteSalesEndpoints } from './sales'
import { bizsuiteStockEndpoints } from './stock'

export const bizsuiteEndpoints = (transport: Transport) => ({
  ...bizsuiteManagementEndpoints(transport),
  ...bizsuitePartiesEndpoints(transport),
  ...bizsuiteSalesEndpoints(transport),
  ...bizsuitePurchasingEndpoints(transport),
  ...bizsuiteStockEndpoints(transport),
  ...bizsuiteRequisitionsEndpoints(transport),
})
