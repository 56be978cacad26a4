/*
 * Groups the admin calls about money: the sales pipeline, collections, pricing, disputes, payment
 * gateways and the billing of a single customer. All of them share four verbs bound to one
 * transport, and bodies are passed on unchecked as plain objects. Sales records are changed with
 * PATCH, while prices and gateway settings are written with PUT. Invoice calls are nested under a
 * customer, so they need the customer's id as well as the invoice's.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function adminRevenueEndpoints(transport: Transport) {
  const { get, post, put, patch } = verbs(transport)
  return {
    /** The platform's own sales. */
    sales: {
      leads: (request: object = {}) => get('/admin/sales/leads', toQuery(request)),
      lead: (leadId: Id) => get(path`/admin/sales/leads/${leadId}`),
      createLead: (body: object) => post('/admin/sales/leads', body),
      // The id goes into the route and the changes alone form the body, so an id need not be
      // repeated among them.
      updateLead: (leadId: Id, changes: object) => patch(path`/admin/sales/leads/${leadId}`, changes),
      addLeadNote: (leadId: Id, body: object) => post(path`/admin/sales/leads/${leadId}/notes`, body),
      opportunities: (request: object = {}) => get('/admin/sales/opportunities', toQuery(request)),
      createOpportunity: (body: object) => post('/admin/sales/opportunities', body),
      updateOpportunity: (opportunityId: Id, changes: object) =>
        patch(path`/admin/sales/opportunities/${opportunityId}`, changes),
      quotes: (request: object = {}) => get('/admin/sales/quotes', toQuery(request)),
      createQuote: (body: object) => post('/admin/sales/quotes', body),
      updateQuote: (quoteId: Id, changes: object) => patch(path`/admin/sales/quotes/${quoteId}`, changes),
      contracts: (request: object = {}) => get('/admin/sales/contracts', toQuery(request)),
      // Signing creates the contract record with a POST to the collection route; there is no
      // contract id until then, and later edits go through updateContract.
      signContract: (body: object) => post('/admin/sales/contracts', body),
      updateContract: (contractId: Id, changes: object) => patch(path`/admin/sales/contracts/${contractId}`, changes),
      forecast: (request: object = {}) => get('/admin/sales/forecast', toQuery(request)),
    },
    revenue: {
      collections: (request: object = {}) => get('/admin/billing/collections', toQuery(request)),
      ageing: (request: object = {}) => get('/admin/billing/ageing', toQuery(request)),
      paymentHealth: (request: object = {}) => get('/admin/billing/payment-health', toQuery(request)),
      paymentHealthSummary: () => get('/admin/billing/payment-health/summary'),
      paymentEnvironment: () => get('/admin/billing/payment-environment'),
      mrrWaterfall: (request: object = {}) => get('/admin/billing/mrr-waterfall', toQuery(request)),
      // The id is that of an entry in collections, not of a customer or an invoice; the chase is
      // posted beneath that entry.
      recordChase: (collectionId: Id, body: object) =>
        post(path`/admin/billing/collections/${collectionId}/chase`, body),
    },
    pricing: {
      // Plans come from a route outside /admin and are requested with anonymous set, unlike the
      // other calls here. The undefined stands in for the query so that the option is not taken as
      // one.
      plans: () => get('/billing/plans', undefined, { anonymous: true }),
      priceList: () => get('/admin/pricing/price-list'),
      updatePlanPrice: (planId: Id, changes: object) => put(path`/admin/pricing/plans/${planId}`, changes),
      storagePricing: () => get('/admin/pricing/storage'),
      updateStoragePrice: (storagePriceId: Id, changes: object) =>
        put(path`/admin/pricing/storage/${storagePriceId}`, changes),
      // The currency itself serves as the id in the route, so it must be given even if the body
      // also names it.
      saveQuoteCurrency: (currency: Id, body: object) => put(path`/admin/pricing/quote-currencies/${currency}`, body),
      appTiers: () => get('/admin/pricing/apps'),
      setAppTier: (appKey: Id, body: object) => put(path`/admin/pricing/apps/${appKey}/tier`, body),
      setPlatformPrice: (platformKey: Id, body: object) => put(path`/admin/pricing/platforms/${platformKey}`, body),
      // Reads the impact for a platform key without taking a proposed price; the key is the same
      // kind that setPlatformPrice puts in its route.
      priceChangeImpact: (platformKey: Id) => get(path`/admin/pricing/platforms/${platformKey}/impact`),
      history: (request: object = {}) => get('/admin/pricing/history', toQuery(request)),
      // Repricing is a request of its own: updatePlanPrice and the other setters here do not
      // trigger this call.
      repriceSubscriptions: (body: object) => post('/admin/pricing/repricing', body),
      website: () => get('/admin/pricing/website'),
      planVersions: (planId: Id) => get(path`/admin/pricing/plans/${planId}/versions`),
      priceVersionCensus: () => get('/admin/pricing/price-versions'),
    },
    disputes: {
      // An empty or missing status sends no query at all, so a cleared filter field behaves like
      // no filter.
      queue: (status?: string) => get('/admin/billing/disputes', status ? { status } : undefined),
      forInvoice: (customerId: Id, invoiceId: Id) =>
        get(path`/admin/customers/${customerId}/invoices/${invoiceId}/disputes`),
      // Opening posts to the same route that forInvoice reads. Afterwards evidence and outcome are
      // addressed by the dispute's own id, without customer or invoice.
      open: (customerId: Id, invoiceId: Id, body: object) =>
        post(path`/admin/customers/${customerId}/invoices/${invoiceId}/disputes`, body),
      recordEvidence: (id: Id, body: object) => post(path`/admin/billing/disputes/${id}/evidence`, body),
      recordOutcome: (id: Id, body: object) => post(path`/admin/billing/disputes/${id}/outcome`, body),
    },
    paymentGateways: {
      list: () => get('/admin/billing/payment-gateways'),
      save: (gatewayKey: Id, body: object) => put(path`/admin/billing/payment-gateways/${gatewayKey}`, body),
      // The test sends no body, so it names only the gateway to try; settings not yet passed to
      // save are not part of the request. It is allowed 45,000 ms.
      test: (gatewayKey: Id) =>
        post(path`/admin/billing/payment-gateways/${gatewayKey}/test`, undefined, { timeoutMs: 45_000 }),
    },
    /** One customer's invoices and payments. */
    customerBilling: {
      invoices: (customerId: Id, request: object = {}) =>
        get(path`/admin/customers/${customerId}/invoices`, toQuery(request)),
      // Customer comes before invoice throughout this group. Both are of type Id, so the compiler
      // cannot notice when they are swapped.
      invoice: (customerId: Id, invoiceId: Id) => get(path`/admin/customers/${customerId}/invoices/${invoiceId}`),
      // The Blob type argument has no effect at run time; binary: true is what the transport
      // receives, so the two must be kept together.
      invoiceDocument: (customerId: Id, invoiceId: Id) =>
        get<Blob>(path`/admin/customers/${customerId}/invoices/${invoiceId}/document`, undefined, { binary: true }),
      payments: (customerId: Id, invoiceId: Id) =>
        get(path`/admin/customers/${customerId}/invoices/${invoiceId}/payments`),
      recordCashPayment: (customerId: Id, invoiceId: Id, body: object) =>
        post(path`/admin/customers/${customerId}/invoices/${invoiceId}/payments/cash`, body),
      recordBankTransfer: (customerId: Id, invoiceId: Id, body: object) =>
        post(path`/admin/customers/${customerId}/invoices/${invoiceId}/payments/bank-transfer`, body),
      refunds: (customerId: Id, invoiceId: Id) =>
        get(path`/admin/customers/${customerId}/invoices/${invoiceId}/refunds`),
      // Uses the route that refunds reads, with POST in place of GET.
      refund: (customerId: Id, invoiceId: Id, body: object) =>
        post(path`/admin/customers/${customerId}/invoices/${invoiceId}/refunds`, body),
    },
  }
}
