/*
 * Maps electronic invoicing onto HTTP paths: general settings, Egypt's invoices and receipts, and
 * Saudi Arabia's onboarding and queue. The functions keep no state and don't call one another;
 * they put ids in the path and hand a query or body to get or post. Changes go through post,
 * updates and cancellations included. Flags in a query become the string 'true' or are left
 * undefined, while the flag in a body stays a boolean.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import type { Paging } from '../queries'
import { verbs } from '../verbs'

export function accountingEInvoicingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    einvoicing: {
      settings: () => get('/accounting/einvoicing/settings'),
      saveSettings: (body: object) => post('/accounting/einvoicing/settings', body),
    },
    /** Egypt's tax authority. */
    eta: {
      settings: () => get('/accounting/eta/settings'),
      saveSettings: (body: object) => post('/accounting/eta/settings', body),
      testConnection: () => post('/accounting/eta/settings/test'),
      // Page 1 with 25 entries is requested unless the caller says otherwise. Only active: true
      // filters: false becomes undefined, so it can't be used to ask for inactive codes.
      itemCodes: ({ page, pageSize, search, active }: Paging & { search?: string; active?: boolean } = {}) =>
        get('/accounting/eta/item-codes', {
          page: page ?? 1,
          pageSize: pageSize ?? 25,
          search,
          active: active ? 'true' : undefined,
        }),
      createItemCode: (body: object) => post('/accounting/eta/item-codes', body),
      updateItemCode: (itemCodeId: Id, changes: object) =>
        post(path`/accounting/eta/item-codes/${itemCodeId}`, changes),
      invoice: (invoiceId: Id) => get(path`/accounting/invoices/${invoiceId}/eta`),
      // The array is wrapped in an object under lines, as for credit notes below.
      assignInvoiceCodes: (invoiceId: Id, lines: object[]) =>
        post(path`/accounting/invoices/${invoiceId}/eta/item-codes`, { lines }),
      refreshInvoice: (invoiceId: Id) => post(path`/accounting/invoices/${invoiceId}/eta/refresh`),
      cancelInvoice: (invoiceId: Id, reason: string) =>
        post(path`/accounting/invoices/${invoiceId}/eta/cancel`, { reason }),
      creditNote: (creditNoteId: Id) => get(path`/accounting/credit-notes/${creditNoteId}/eta`),
      assignCreditNoteCodes: (creditNoteId: Id, lines: object[]) =>
        post(path`/accounting/credit-notes/${creditNoteId}/eta/item-codes`, { lines }),
      refreshCreditNote: (creditNoteId: Id) => post(path`/accounting/credit-notes/${creditNoteId}/eta/refresh`),
      cancelCreditNote: (creditNoteId: Id, reason: string) =>
        post(path`/accounting/credit-notes/${creditNoteId}/eta/cancel`, { reason }),
    },
    etaReceipts: {
      settings: () => get('/accounting/eta/receipts/settings'),
      saveSettings: (body: object) => post('/accounting/eta/receipts/settings', body),
      saveTill: (tillId: Id, body: object) => post(path`/accounting/eta/receipts/tills/${tillId}`, body),
      // Unlike itemCodes, this sets no paging defaults, so a missing page or size is passed on as
      // undefined. For unmapped, false has the same effect as leaving it out.
      products: ({ page, pageSize, search, unmapped }: Paging & { search?: string; unmapped?: boolean } = {}) =>
        get('/accounting/eta/receipts/item-map', {
          page,
          pageSize,
          search,
          unmapped: unmapped === true ? 'true' : undefined,
        }),
      assignCodes: (entries: object[]) => post('/accounting/eta/receipts/item-map', { entries }),
      bulkMap: (scheme: string) => post('/accounting/eta/receipts/item-map/bulk', { scheme }),
      // The CSV travels as text in a member of the body, not as an uploaded file.
      importCodes: (csv: string) => post('/accounting/eta/receipts/item-map/import', { csv }),
      list: ({ status, page, pageSize }: Paging & { status?: string } = {}) =>
        get('/accounting/eta/receipts', { status, page, pageSize }),
      resend: (receiptId: Id) => post(path`/accounting/eta/receipts/${receiptId}/resend`),
      resendAll: () => post('/accounting/eta/receipts/resend-all'),
      // This path lies under /pos, not under /accounting like the rest of the group.
      tillStatus: (registerId?: Id) => get('/pos/eta-receipts/status', { registerId }),
    },
    /** Saudi Arabia's tax authority. */
    zatca: {
      settings: () => get('/accounting/zatca/settings'),
      saveSettings: (body: object) => post('/accounting/zatca/settings', body),
      // The onboarding steps are separate requests that nothing here chains or repeats, so the
      // caller has to keep their order and look at each result before going on.
      generateKey: () => post('/accounting/zatca/onboarding/key'),
      requestComplianceCsid: (otp: string) => post('/accounting/zatca/onboarding/compliance-csid', { otp }),
      runComplianceChecks: () => post('/accounting/zatca/onboarding/compliance-checks'),
      requestProductionCsid: () => post('/accounting/zatca/onboarding/production-csid'),
      reset: () => post('/accounting/zatca/onboarding/reset'),
      renew: (otp: string) => post('/accounting/zatca/onboarding/renew', { otp }),
      buyer: (buyerKey: Id) => get(path`/accounting/zatca/buyers/${buyerKey}`),
      saveBuyer: (buyerKey: Id, body: object) => post(path`/accounting/zatca/buyers/${buyerKey}`, body),
      // One call serves both states: the boolean goes in the body, so false is sent and not
      // dropped.
      setEnabled: (enabled: boolean) => post('/accounting/zatca/enabled', { enabled }),
      queue: () => get('/accounting/zatca/queue'),
    },
  }
}
