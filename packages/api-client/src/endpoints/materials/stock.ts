/*
 * Builds the calls for stock figures, batches, reorder policies, valuation and settings. Apart
 * from setting a reorder policy they are reads, and their filters become the query string.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import type { Id } from '../path'
import type { ListRequest } from '../queries'
import { verbs } from '../verbs'

export function materialsStockEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    dashboard: () => get('/materials/dashboard'),
    // Same route as dashboard, with include=stock added to the query.
    dashboardWithStock: () => get('/materials/dashboard', { include: 'stock' }),
    // The flag is taken out before toQuery sees the request and added back as the text 'true' only
    // when it is exactly true. With false or nothing, the spread adds no key.
    stockPositions: ({ includeCounterAccounts, ...request }: ListRequest<{ includeCounterAccounts?: boolean }> = {}) =>
      get('/materials/stock', {
        ...toQuery(request),
        ...(includeCounterAccounts === true && { includeCounterAccounts: 'true' }),
      }),
    lowStock: () => get('/materials/stock/low'),
    labelsMissingBarcodes: () => get('/materials/labels/missing-barcodes'),
    // Either id may be missing; both keys are then still handed to get, with undefined as the
    // value.
    reorderPolicies: ({ itemId, locationId }: { itemId?: Id; locationId?: Id } = {}) =>
      get('/materials/stock/reorder-policy', { itemId, locationId }),
    setReorderPolicy: (body: object) => post('/materials/stock/reorder-policy', body),
    batches: (request: object = {}) => get('/materials/batches', toQuery(request)),
    batchBalances: (request: object = {}) => get('/materials/stock/batches', toQuery(request)),
    expiringStock: (request: object) => get('/materials/reports/expiring', toQuery(request)),
    materialsSettings: () => get('/materials/settings'),
    valuation: () => get('/materials/valuation'),
  }
}
