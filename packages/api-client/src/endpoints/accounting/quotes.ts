import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

interface EmailOptions {
  to?: string
  locale?: string
  language?: string
}

export function quotesEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    list: (filters: object = {}) => get('/accounting/quotes', toQuery(filters)),
    currencies: () => get('/accounting/quotes/currencies'),
    get: (id: Id) => get(path`/accounting/quotes/${id}`),
    signedPdf: (signedId: Id) =>
      get<Blob>(path`/accounting/quotes/signed-records/${signedId}/pdf`, undefined, { binary: true }),
    signedPrint: (signedId: Id) =>
      post<Blob>(path`/accounting/quotes/signed-records/${signedId}/print`, undefined, { binary: true }),
    create: (body: object) => post('/accounting/quotes', body),
    update: (id: Id, changes: object) => patch(path`/accounting/quotes/${id}`, changes),
    remove: (id: Id) => del(path`/accounting/quotes/${id}`),
    duplicate: (id: Id, body: object = {}) => post(path`/accounting/quotes/${id}/duplicate`, body),
    revise: (id: Id, body: object = {}) => post(path`/accounting/quotes/${id}/revise`, body),
    document: (id: Id, language?: string) =>
      get(path`/accounting/quotes/${id}/document`, language ? { language } : undefined),
    pdf: (id: Id, locale?: string, language?: string) =>
      get<Blob>(path`/accounting/quotes/${id}/pdf`, { locale, language }, { binary: true }),
    email: (id: Id, { to, locale, language }: EmailOptions = {}) =>
      post(path`/accounting/quotes/${id}/email`, { to, locale, language: language || undefined }),
    send: (id: Id) => post(path`/accounting/quotes/${id}/send`),
    accept: (id: Id) => post(path`/accounting/quotes/${id}/accept`),
    decline: (id: Id, reason: string) => post(path`/accounting/quotes/${id}/decline`, { reason }),
    convertToInvoice: (id: Id, body: object = {}) => post(path`/accounting/quotes/${id}/convert`, body),
    chain: (id: Id) => get(path`/accounting/quotes/${id}/chain`),
    public: publicQuoteCalls(transport),
  }
}

/** A quote as the customer sees it, by the token of the link that was sent out. */
function publicQuoteCalls(transport: Transport) {
  const { get, post } = verbs(transport)
  const anonymous = { anonymous: true }
  const anonymousFile = { anonymous: true, binary: true }
  return {
    show: (token: string, language?: string) => get(path`/public/quotes/${token}`, { language }, anonymous),
    pdf: (token: string, language?: string) =>
      get<Blob>(path`/public/quotes/${token}/pdf`, { language }, anonymousFile),
    signedCopy: (token: string) => get<Blob>(path`/public/quotes/${token}/signed`, undefined, anonymousFile),
    accept: (token: string, body: object) => post(path`/public/quotes/${token}/accept`, body, anonymous),
    reject: (token: string, body: object) => post(path`/public/quotes/${token}/reject`, body, anonymous),
  }
}
