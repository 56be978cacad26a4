/*
 * Builds the billing calls for transfer claims and prices over the transport handed in, with ids
 * going into the URL through the path tag.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function billingPricingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** A customer's claims that an invoice was paid by bank transfer. */
    transferClaims: {
      list: (invoiceId: Id) => get(path`/billing/invoices/${invoiceId}/transfer-claims`),
      report: (invoiceId: Id, body: object) => post(path`/billing/invoices/${invoiceId}/transfer-claims`, body),
    },
    pricing: {
      summary: () => get('/billing/pricing'),
      // The item list travels in the query as one JSON string, so [{ a: 1 }] becomes '[{"a":1}]'.
      quote: (items: object[], interval?: string) =>
        get('/billing/pricing/quote', { items: JSON.stringify(items), interval }),
    },
  }
}
