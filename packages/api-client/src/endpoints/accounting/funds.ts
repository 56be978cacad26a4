/*
 * Maps funds and donations onto HTTP paths under /accounting. Funds cover releases, exchanges and
 * the funding of payroll; donations cover the gifts themselves, donor rankings and donor
 * statements. Open-ended filters go through toQuery, while fixed ones are put into the query by
 * name.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

interface Range {
  from?: string
  to?: string
}

export function accountingFundsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    funds: {
      // Takes no arguments, so callers can't filter or page the funds.
      list: () => get('/accounting/funds'),
      ...collection('/accounting/funds', ['create', 'update']),
      release: (id: Id, body: object) => post(path`/accounting/funds/${id}/release`, body),
      // An empty asOf counts as not given, and then no query is passed at all.
      position: (id: Id, asOf?: string) => get(path`/accounting/funds/${id}/position`, asOf ? { asOf } : undefined),
      budget: (id: Id) => get(path`/accounting/funds/${id}/budget`),
      exchange: (id: Id, body: object) => post(path`/accounting/funds/${id}/exchanges`, body),
      voidExchange: (fundId: Id, exchangeId: Id, reason: string) =>
        post(path`/accounting/funds/${fundId}/exchanges/${exchangeId}/void`, { reason }),
      payrollFunding: () => get('/accounting/funds/payroll-funding'),
      setPayrollFunding: (body: object) => post('/accounting/funds/payroll-funding', body),
      payrollSplit: (request: object = {}) => get('/accounting/funds/payroll-funding/split', toQuery(request)),
      setPayrollSplitDefault: (body: object) => post('/accounting/funds/payroll-funding/default', body),
    },
    donations: {
      list: (request: object = {}) => get('/accounting/donations', toQuery(request)),
      totals: (request: object = {}) => get('/accounting/donations/totals', toQuery(request)),
      // The limit comes last, so it wins over one in the request. The test is for null and
      // undefined only: 0 is still sent, as '0', and with no limit the spread of false adds
      // nothing.
      ranking: (request: object = {}, limit?: number) =>
        get('/accounting/donors/ranking', { ...toQuery(request), ...(limit != null && { limit: String(limit) }) }),
      lastGifts: (limit?: number) => get('/accounting/donors/last-gift', { limit: limit?.toString() }),
      record: (body: object) => post('/accounting/donations', body),
      void: (id: Id, reason: string) => post(path`/accounting/donations/${id}/void`, { reason }),
      ...printouts('/accounting/donations', ['document', 'pdf', 'print', 'printPdf']),
      email: (id: Id, options: object = {}) => post(path`/accounting/donations/${id}/email`, { ...options }),
      // Takes a language where the PDF call below takes a locale; the two are sent under different
      // names.
      statement: (donorId: Id, { from, to }: Range, currency?: string, language?: string) =>
        get(path`/accounting/donors/${donorId}/statement`, { from, to, currency, language }),
      statementPdf: (donorId: Id, { from, to }: Range, currency?: string, locale?: string) =>
        get<Blob>(path`/accounting/donors/${donorId}/statement/pdf`, { from, to, currency, locale }, { binary: true }),
      // The options are spread last, so a from, to or currency in them replaces the argument. An
      // empty currency is left out of the body.
      statementEmail: (donorId: Id, { from, to }: Range, currency?: string, options: object = {}) =>
        post(path`/accounting/donors/${donorId}/statement/email`, {
          from,
          to,
          ...(currency && { currency }),
          ...options,
        }),
    },
  }
}
