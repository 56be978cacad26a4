/*
 * Manages a tenant's online payment providers, follows the payments and refunds, and serves the
 * public pay page. Tenant settings live under `/tenants/current`, while receipts are reached
 * through the accounting routes. The calls under `public` are all sent as anonymous. Several calls
 * allow 45 seconds.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function onlinePaymentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    settings: () => get('/tenants/current/online-payments'),
    savePayPal: (body: object) => post('/tenants/current/online-payments/paypal', body, { timeoutMs: 45_000 }),
    saveStripe: (body: object) => post('/tenants/current/online-payments/stripe', body, { timeoutMs: 45_000 }),
    saveBank: (body: object) => post('/tenants/current/online-payments/bank', body),
    savePersonalPayPal: (body: object) => post('/tenants/current/online-payments/personal-paypal', body),
    // The provider is a path segment: 'stripe' gives /tenants/current/online-payments/stripe/test.
    test: (provider: Id) =>
      post(path`/tenants/current/online-payments/${provider}/test`, undefined, { timeoutMs: 45_000 }),
    disconnect: (provider: Id) => post(path`/tenants/current/online-payments/${provider}/disconnect`),

    payments: () => get('/tenants/current/online-payments/payments'),
    // This key does not hide the `post` from `verbs`, since an object key creates no variable; the
    // call inside still reaches the verb.
    post: (paymentId: Id) => post(path`/tenants/current/online-payments/payments/${paymentId}/post`),
    receiptPayment: (receiptId: Id) => get(path`/accounting/receipts/${receiptId}/online-payment`),
    // Takes the id of the receipt, not that of the payment.
    refund: (receiptId: Id, body: object) =>
      post(path`/accounting/receipts/${receiptId}/online-refund`, body, { timeoutMs: 45_000 }),

    /** A document's public pay page. */
    public: {
      status: (documentId: Id, checkout?: string) =>
        get(path`/public/documents/${documentId}/payment`, { checkout }, { anonymous: true }),
      pay: (documentId: Id, provider: string) =>
        post(path`/public/documents/${documentId}/pay`, { provider }, { anonymous: true, timeoutMs: 45_000 }),
      // Here the checkout is required and goes in the body, while `status` takes it as an optional
      // query value.
      confirm: (documentId: Id, checkout: string) =>
        post(path`/public/documents/${documentId}/pay/confirm`, { checkout }, { anonymous: true, timeoutMs: 45_000 }),
    },
  }
}
