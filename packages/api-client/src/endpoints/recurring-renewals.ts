/*
 * Builds the calls around renewals, reminders and charges for two parallel kinds of record:
 * contracts under `/accounting/recurring` and subscriptions under `/bizsuite/subscriptions`. Many
 * actions exist once for each side, with `Charge` or `charge` in the subscription names. The
 * nested `public` group serves the customer by document token, without sign-in. Nothing is stored
 * between calls.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function recurringRenewalsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    settings: () => get('/accounting/recurring/renewal-settings'),
    saveSettings: (body: object) => post('/accounting/recurring/renewal-settings', body),

    show: (contractId: Id) => get(path`/accounting/recurring/contracts/${contractId}/renewal`),
    // Switches reminders for one contract; the contract side takes a plain boolean, while
    // `setChargeReminders` also accepts an object.
    setReminders: (contractId: Id, enabled: boolean) =>
      post(path`/accounting/recurring/contracts/${contractId}/renewal/reminders`, { enabled }),
    issue: (contractId: Id) => post(path`/accounting/recurring/contracts/${contractId}/renewal/issue`),
    // Posts to its own path with a required reason, separate from `issue`, which sends no body.
    renewWithoutPayment: (contractId: Id, reason: string) =>
      post(path`/accounting/recurring/contracts/${contractId}/renewal/renew-without-payment`, { reason }),
    cancel: (contractId: Id, reason: string) =>
      post(path`/accounting/recurring/contracts/${contractId}/renewal/cancel`, { reason }),

    chargeReminders: (subscriptionId: Id) => get(path`/bizsuite/subscriptions/${subscriptionId}/renewal-reminders`),
    // A boolean is shorthand: `true` posts `{ enabled: true }`. An object is posted unchanged, so
    // it must carry `enabled` itself if that is to be set.
    setChargeReminders: (subscriptionId: Id, setting: boolean | object) =>
      post(
        path`/bizsuite/subscriptions/${subscriptionId}/renewal-reminders`,
        typeof setting === 'boolean' ? { enabled: setting } : setting,
      ),
    // Called without an argument it asks for 7 days; an explicit 0 is kept, since the default
    // applies to `undefined` alone.
    upcomingChargeReminders: (days = 7) => get('/bizsuite/subscriptions/reminders/upcoming', { days }),

    heldReminders: () => get('/accounting/recurring/reminders'),
    previewReminder: (reminderId: Id) => get(path`/accounting/recurring/reminders/${reminderId}/preview`),
    sendReminder: (reminderId: Id) => post(path`/accounting/recurring/reminders/${reminderId}/send`),
    dismissReminder: (reminderId: Id) => post(path`/accounting/recurring/reminders/${reminderId}/dismiss`),
    // The same actions as the three above, on the subscription side. Both sets take a plain `Id`,
    // so the type checker won't notice a reminder id sent to the wrong side.
    previewChargeReminder: (reminderId: Id) => get(path`/bizsuite/subscriptions/reminders/${reminderId}/preview`),
    sendChargeReminder: (reminderId: Id) => post(path`/bizsuite/subscriptions/reminders/${reminderId}/send`),
    dismissChargeReminder: (reminderId: Id) => post(path`/bizsuite/subscriptions/reminders/${reminderId}/dismiss`),

    // Keyed by the charge request, not by the contract or subscription it belongs to.
    recordPayment: (chargeRequestId: Id, body: object) =>
      post(path`/accounting/recurring/charge-requests/${chargeRequestId}/record-payment`, body),
    retryPayment: (chargeRequestId: Id) => post(path`/accounting/recurring/charge-requests/${chargeRequestId}/retry`),
    // Sends the same body as `setChargeNextCharge`; the id decides which of the two applies, a
    // contract here and a subscription there.
    setContractNextCharge: (contractId: Id, nextChargeOn: string) =>
      post(path`/accounting/recurring/contracts/${contractId}/next-charge`, { nextChargeOn }),
    setChargeNextCharge: (subscriptionId: Id, nextChargeOn: string) =>
      post(path`/bizsuite/subscriptions/${subscriptionId}/next-charge`, { nextChargeOn }),
    // Reads from the path that `chargePaidAhead` posts to, so the plan can be fetched before
    // anything is submitted.
    chargePaidAheadPlan: (subscriptionId: Id) => get(path`/bizsuite/subscriptions/${subscriptionId}/paid-ahead`),
    chargePaidAhead: (subscriptionId: Id, body: object) =>
      post(path`/bizsuite/subscriptions/${subscriptionId}/paid-ahead`, body),

    public: {
      status: (token: string, locale?: string) =>
        get(path`/public/documents/${token}/renewal`, { locale }, { anonymous: true }),
      decline: (token: string, body: object) =>
        post(path`/public/documents/${token}/renewal/decline`, body, { anonymous: true }),
      accept: (token: string, body: object) =>
        post(path`/public/documents/${token}/renewal/accept`, body, { anonymous: true }),
      // Needs both the document token and the record id, and combines the anonymous and binary
      // options to fetch a `Blob` without sign-in.
      signedCopy: (token: string, signedRecordId: Id) =>
        get<Blob>(path`/public/documents/${token}/renewal/signed/${signedRecordId}`, undefined, {
          anonymous: true,
          binary: true,
        }),
    },

    // Signed records also come in two kinds: this pair reads those of contracts, the next pair
    // those of subscriptions. The print calls are posts with no body.
    contractSignedPdf: (signedRecordId: Id) =>
      get<Blob>(path`/accounting/recurring/signed-records/${signedRecordId}/pdf`, undefined, { binary: true }),
    contractSignedPrint: (signedRecordId: Id) =>
      post<Blob>(path`/accounting/recurring/signed-records/${signedRecordId}/print`, undefined, { binary: true }),
    chargeSignedPdf: (signedRecordId: Id) =>
      get<Blob>(path`/bizsuite/subscriptions/signed-records/${signedRecordId}/pdf`, undefined, { binary: true }),
    chargeSignedPrint: (signedRecordId: Id) =>
      post<Blob>(path`/bizsuite/subscriptions/signed-records/${signedRecordId}/print`, undefined, { binary: true }),
  }
}
