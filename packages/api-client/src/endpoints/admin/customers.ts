/*
 * Builds the operator's calls for customers and their users, for customer success figures and for
 * billing. Calls on one customer put its id in the path, and calls on one of its users add the
 * user's id after it. Overviews across customers have fixed paths and take their filters as a
 * request that goes through toQuery. No state is kept between calls, so a flow of several steps is
 * the caller's to order.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'
import { provisioningCalls } from './provisioning'

export function adminCustomersEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    customers: {
      ...collection('/admin/customers', ['list', 'get']),
      ...provisioningCalls(transport),
      // Written after both spreads, as are the calls below, so a name used here replaces the same
      // name coming from them.
      provisioning: (id: Id) => get(path`/admin/customers/${id}/provisioning`),
      // Posts to the same path as the card passwordSetup.resend in cards.ts, which spells it out
      // again; a change of the path has to be made in both places.
      resendPasswordSetup: (id: Id) => post(path`/admin/customers/${id}/password-setup/resend`),
      linkOwnerSignIn: (id: Id) => post(path`/admin/customers/${id}/owner/link-sign-in`),
      suspend: (id: Id, body: object) => post(path`/admin/customers/${id}/suspend`, body),
      aiAgent: (id: Id) => get(path`/admin/customers/${id}/ai-agent`),
      setAiAgent: (id: Id, body: object) => post(path`/admin/customers/${id}/ai-agent`, body),
      // Three verbs share this path: GET reads the allowance, PUT sets it and DELETE clears it.
      creationAllowance: (id: Id) => get(path`/admin/customers/${id}/creation-allowance`),
      setCreationAllowance: (id: Id, body: object) => put(path`/admin/customers/${id}/creation-allowance`, body),
      clearCreationAllowance: (id: Id) => del(path`/admin/customers/${id}/creation-allowance`),
      reactivate: (id: Id, body: object) => post(path`/admin/customers/${id}/reactivate`, body),
      // Only posts the request. It neither calls destroy nor hands anything to it, so the caller
      // supplies whatever destroy needs in its body.
      requestDelete: (id: Id, body: object) => post(path`/admin/customers/${id}/delete-request`, body),
      // Sends a body with the DELETE, unlike clearCreationAllowance, which passes none.
      destroy: (id: Id, body: object) => del(path`/admin/customers/${id}`, body),
      // Related to reset as requestDelete is to destroy: two separate calls, with no order
      // enforced here.
      requestReset: (id: Id, body: object) => post(path`/admin/customers/${id}/reset-request`, body),
      reset: (id: Id, body: object) => post(path`/admin/customers/${id}/reset`, body),
      releaseSlug: (id: Id, body: object) => post(path`/admin/customers/${id}/release-slug`, body),
      assignReservedSlug: (id: Id, body: object) => post(path`/admin/customers/${id}/reserved-slug`, body),
      users: (id: Id, request: object = {}) => get(path`/admin/customers/${id}/users`, toQuery(request)),
      roles: (id: Id) => get(path`/admin/customers/${id}/roles`),
      createUser: (id: Id, body: object) => post(path`/admin/customers/${id}/users`, body),
      // Takes the customer first and the user second, like the calls below. Both have the type Id,
      // so the compiler doesn't notice when they are swapped. The card user.passwordReset builds
      // this same path.
      sendUserPasswordReset: (customerId: Id, userId: Id) =>
        post(path`/admin/customers/${customerId}/users/${userId}/password-reset`),
      changeUserRole: (customerId: Id, userId: Id, body: object) =>
        put(path`/admin/customers/${customerId}/users/${userId}/role`, body),
      // Shares its path with the card user.mfaReset.
      resetUserMfa: (customerId: Id, userId: Id) =>
        post(path`/admin/customers/${customerId}/users/${userId}/mfa-reset`),
      setUserStatus: (customerId: Id, userId: Id, body: object) =>
        put(path`/admin/customers/${customerId}/users/${userId}/status`, body),
      customerPerson: (customerId: Id, userId: Id) => get(path`/admin/customers/${customerId}/users/${userId}`),
      // Patches the path that customerPerson reads; role, status and email also have calls of
      // their own, each a PUT to a path below it.
      updateCustomerPerson: (customerId: Id, userId: Id, changes: object) =>
        patch(path`/admin/customers/${customerId}/users/${userId}`, changes),
      resendCustomerVerification: (customerId: Id, userId: Id) =>
        post(path`/admin/customers/${customerId}/users/${userId}/verification`),
      correctCustomerEmail: (customerId: Id, userId: Id, body: object) =>
        put(path`/admin/customers/${customerId}/users/${userId}/email`, body),
      // Takes no customer id, like allUsers and accountManagers below.
      onboarding: (request: object = {}) => get('/admin/onboarding', toQuery(request)),
      allUsers: (request: object = {}) => get('/admin/customer-users', toQuery(request)),
      accountManagers: () => get('/admin/account-managers'),
      assignAccountManager: (id: Id, body: object) => put(path`/admin/customers/${id}/account-manager`, body),
    },
    success: {
      healthScores: (request: object = {}) => get('/admin/success/health-scores', toQuery(request)),
      churnRisk: (request: object = {}) => get('/admin/success/churn-risk', toQuery(request)),
      adoption: (request: object = {}) => get('/admin/success/adoption', toQuery(request)),
    },
    billing: {
      invoices: (request: object = {}) => get('/admin/invoices', toQuery(request)),
      renewalsPreview: (request: object = {}) => get('/admin/billing/renewals/preview', toQuery(request)),
      renewalReminderSettings: () => get('/admin/billing/renewal-reminders'),
      // Posts to the path that the settings are read from, as saveSellerIdentity does for its own.
      saveRenewalReminderSettings: (body: object) => post('/admin/billing/renewal-reminders', body),
      sellerIdentity: () => get('/admin/billing/seller-identity'),
      saveSellerIdentity: (body: object) => post('/admin/billing/seller-identity', body),
      renewalsAttention: () => get('/admin/billing/renewals/attention'),
      invoice: (invoiceId: Id) => get(path`/admin/invoices/${invoiceId}`),
      payments: (request: object = {}) => get('/admin/payments', toQuery(request)),
      paymentsSummary: (request: object = {}) => get('/admin/payments/summary', toQuery(request)),
      refunds: (request: object = {}) => get('/admin/refunds', toQuery(request)),
      // Needs the tenant's id as well, although invoice reads by the invoice's id alone, and its
      // path lies under tenants, not customers.
      markInvoicePaid: (tenantId: Id, invoiceId: Id, body: object) =>
        post(path`/admin/tenants/${tenantId}/invoices/${invoiceId}/mark-paid`, body),
    },
  }
}
