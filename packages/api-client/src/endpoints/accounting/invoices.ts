/*
 * Maps sales documents onto HTTP paths under /accounting: quotes, which come from their own
 * factory, invoices, money on account, credit notes and dunning. Calls that document types share
 * come from collection and printouts, and the rest are written out beside them. Ids and dunning
 * levels go in the path.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { emailBody, type EmailOptions, shapes } from '../shapes'
import { verbs } from '../verbs'
import { quotesEndpoints } from './quotes'

interface AmountOnlyCredit {
  invoiceId: Id
  /** Its `amount` is in minor units. */
  amount?: { amount: number; currency: string; precision: number }
  taxTreatment?: string
  taxRateKey?: string
}

/**
 * Flattens the money object into plain query members: { amount: 1250, currency: 'EUR', precision:
 * 2 } becomes amountMinor 1250, currency 'EUR' and precision 2. Without an amount those three are
 * absent; an amount of 0 is kept, because the test is on the object and not on its number.
 */
const amountOnlyQuery = ({ invoiceId, amount, taxTreatment, taxRateKey }: AmountOnlyCredit) => ({
  invoiceId,
  ...(amount && { amountMinor: amount.amount, currency: amount.currency, precision: amount.precision }),
  taxTreatment,
  taxRateKey,
})

export function accountingInvoicesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    quotes: quotesEndpoints(transport),
    invoices: {
      ...collection('/accounting/invoices', ['list', 'get', 'create']),
      send: (id: Id) => post(path`/accounting/invoices/${id}/send`),
      void: (id: Id, reason: string) => post(path`/accounting/invoices/${id}/void`, { reason }),
      duplicate: (id: Id) => post(path`/accounting/invoices/${id}/duplicate`),
      ...printouts('/accounting/invoices', ['document', 'pdf', 'print', 'printPdf']),
      // cc is taken out before emailBody gets the options and added back only when it has entries,
      // so an empty list is not posted.
      email: (id: Id, { cc, ...options }: EmailOptions & { cc?: string[] } = {}) =>
        post(path`/accounting/invoices/${id}/email`, { ...emailBody(options), ...(cc?.length && { cc }) }),
      receipts: (id: Id) => get(path`/accounting/invoices/${id}/receipts`),
      chain: (id: Id) => get(path`/accounting/invoices/${id}/chain`),
    },
    applyOnAccount: {
      moneyOnAccount: (invoiceId: Id) => get(path`/accounting/invoices/${invoiceId}/money-on-account`),
      apply: (invoiceId: Id, body: object) => post(path`/accounting/invoices/${invoiceId}/apply-on-account`, body),
    },
    creditNotes: {
      ...collection('/accounting/credit-notes', ['list', 'create']),
      createAmountOnly: (body: object) => post('/accounting/credit-notes/amount-only', body),
      // Passes the credit as a query, unlike createAmountOnly, which posts a ready body.
      previewAmountOnly: (credit: AmountOnlyCredit) =>
        get('/accounting/credit-notes/amount-only/preview', amountOnlyQuery(credit)),
      ...printouts('/accounting/credit-notes', ['document', 'pdf', 'email']),
      send: (id: Id) => post(path`/accounting/credit-notes/${id}/send`),
    },
    dunning: {
      levels: () => get('/accounting/dunning/levels'),
      setLevel: (level: number, body: object) => post(path`/accounting/dunning/levels/${level}`, body),
      removeLevel: (level: number) => post(path`/accounting/dunning/levels/${level}/remove`, {}),
      due: (asOf?: string) => get('/accounting/dunning/due', { asOf }),
      // With no date the body is an empty object, whereas due passes asOf on even when it is
      // undefined.
      run: (asOf?: string) => post('/accounting/dunning/run', asOf ? { asOf } : {}),
      hold: (invoiceId: Id, reason: string) => post(path`/accounting/dunning/holds/${invoiceId}`, { reason }),
      // The reason is optional here but required to place the hold; an empty one is left out.
      releaseHold: (invoiceId: Id, reason?: string) =>
        post(path`/accounting/dunning/holds/${invoiceId}/release`, reason ? { reason } : {}),
      invoice: (invoiceId: Id) => get(path`/accounting/dunning/invoices/${invoiceId}`),
    },
  }
}
