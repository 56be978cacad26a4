/*
 * Joins the point-of-sale endpoint groups into one object, handing the same transport to each of
 * them.
 */
import type { Transport } from '../../request'
import { posAppointmentsEndpoints } from './appointments'
import { posCustomersEndpoints } from './customers'
import { posManagementEndpoints } from './management'
import { posProductImportEndpoints } from './product-import'
import { posProductsEndpoints } from './products'
import { posRegistersEndpoints } from './registers'
import { posRestaurantEndpoints } from './restaurant'
import { posSalesEndpoints } from './sales'

/**
 * The spread is shallow: if two groups used the same top-level key, the later one would replace
 * the earlier whole, so the keys must stay distinct.
 */
export const posEndpoints = (transport: Transport) => ({
  ...posProductsEndpoints(transport),
  ...posProductImportEndpoints(transport),
  ...posRegistersEndpoints(transport),
  ...posSalesEndpoints(transport),
  ...posRestaurantEndpoints(transport),
  ...posAppointmentsEndpoints(transport),
  ...posCustomersEndpoints(transport),
  ...posManagementEndpoints(transport),
})
