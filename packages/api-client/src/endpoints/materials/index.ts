/*
 * Merges six groups of materials calls into one flat object over a single transport. Their names
 * share one namespace, and in a clash the group spread later silently replaces the earlier one's
 * call.
 */
import type { Transport } from '../../request'
import { materialsItemsEndpoints } from './items'
import { materialsPurchasingEndpoints } from './purchasing'
import { materialsSourcingEndpoints } from './sourcing'
import { materialsStockEndpoints } from './stock'
import { materialsStockDocumentsEndpoints } from './stock-documents'
import { materialsWarehousesEndpoints } from './warehouses'

export const materialsEndpoints = (transport: Transport) => ({
  ...materialsStockEndpoints(transport),
  ...materialsItemsEndpoints(transport),
  ...materialsWarehousesEndpoints(transport),
  ...materialsStockDocumentsEndpoints(transport),
  ...materialsPurchasingEndpoints(transport),
  ...materialsSourcingEndpoints(transport),
})
