/*
 * Builds the calls that preview, apply and undo a change of main currency, once for the signed-in
 * company and once for an operator acting on a customer. Both groups turn the same change into a
 * query for the preview and a body for applying it. The caller passes the change again when
 * applying, with a fingerprint and a confirmation, because nothing is kept in between.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { joined, type Paging } from '../queries'
import { verbs } from '../verbs'

interface CurrencyChange {
  /** The code of the new main currency. */
  currency: string
  /**
   * Sent as an object when applying, but as name:value pairs in the preview query.
   */
  choices: Record<string, string>
  rate?: string
  roundTo?: string
  salariesConfirmed?: boolean
}

type Confirmation = string | boolean

/**
 * Leaves out a missing or empty value instead of sending it: { rate: '2', roundTo: '' } gives {
 * rate: '2' }. The string '0' is truthy and stays.
 */
const rateAndRounding = ({ rate, roundTo }: CurrencyChange) => ({ ...(rate && { rate }), ...(roundTo && { roundTo }) })

/**
 * Flattens the choices for the query: { a: 'x', b: 'y' } becomes the entries a:x and b:y before
 * they are joined. Salaries appears only when the confirmation is exactly true.
 */
const changeQuery = (change: CurrencyChange) => ({
  currency: change.currency,
  choices: joined(Object.entries(change.choices).map(([name, value]) => `${name}:${value}`)),
  ...rateAndRounding(change),
  ...(change.salariesConfirmed === true && { salaries: '1' }),
})

/**
 * Unlike the query, the body states salariesConfirmed every time, with undefined turned into
 * false.
 */
const changeBody = (change: CurrencyChange, fingerprint: string, confirm: Confirmation) => ({
  currency: change.currency,
  confirm,
  choices: change.choices,
  fingerprint,
  salariesConfirmed: change.salariesConfirmed === true,
  ...rateAndRounding(change),
})

export function adminMainCurrencyEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** The signed-in company's own change. */
    mainCurrencyChange: {
      preview: (change: CurrencyChange) => get('/tenants/current/main-currency/preview', changeQuery(change)),
      apply: (change: CurrencyChange, fingerprint: string, confirm: Confirmation) =>
        post('/tenants/current/main-currency/apply', changeBody(change, fingerprint, confirm)),
      records: () => get('/tenants/current/main-currency/restatements'),
      recordCsv: (recordId: Id) =>
        get<Blob>(path`/tenants/current/main-currency/restatements/${recordId}/csv`, undefined, { binary: true }),
      undo: (recordId: Id) => post(path`/tenants/current/main-currency/restatements/${recordId}/undo`),
    },
    /** The operator's guided change for a customer. */
    mainCurrency: {
      // Leaves out the query when no page is given; page 2 is sent as '2'.
      candidates: ({ page }: Paging = {}) =>
        get('/admin/main-currency/candidates', page == null ? undefined : { page: String(page) }),
      check: (customerId: Id) => get(path`/admin/customers/${customerId}/main-currency`),
      repair: (customerId: Id) => post(path`/admin/customers/${customerId}/main-currency/repair`),
      alignRecord: (customerId: Id) => post(path`/admin/customers/${customerId}/main-currency/align-record`),
      preview: (customerId: Id, change: CurrencyChange) =>
        get(path`/admin/customers/${customerId}/main-currency/preview`, changeQuery(change)),
      applyGuided: (customerId: Id, change: CurrencyChange, fingerprint: string, confirm: Confirmation) =>
        post(path`/admin/customers/${customerId}/main-currency/apply`, changeBody(change, fingerprint, confirm)),
      recordCsv: (customerId: Id, recordId: Id) =>
        get<Blob>(path`/admin/customers/${customerId}/main-currency/restatements/${recordId}/csv`, undefined, {
          binary: true,
        }),
      undoGuided: (customerId: Id, recordId: Id) =>
        post(path`/admin/customers/${customerId}/main-currency/restatements/${recordId}/undo`),
    },
  }
}
