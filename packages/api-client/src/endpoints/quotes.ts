/*
 * Builds quote calls for whichever base path the caller supplies, so several quote resources can
 * share one set of methods. `quoteCalls` works by record id and combines shared collection and
 * printout methods with quote actions. `publicQuoteCalls` works by token and sends its requests
 * anonymously.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

/** What the quotes of accounting and the quotations of the business suite have in common. */
export function quoteCalls(transport: Transport, base: string) {
  // `base` is joined with `+` outside the `path` tag, so it is used exactly as given. It needs a
  // leading slash and no trailing one, because the appended parts begin with a slash.
  const { get, post } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    ...collection(base, ['list', 'get', 'create', 'update', 'remove']),
    ...printouts(base, ['document', 'pdf', 'email']),
    signedPdf: (signedId: Id) => get<Blob>(base + path`/signed-records/${signedId}/pdf`, undefined, { binary: true }),
    // The `undefined` holds the place of the body; without it the `binary` option would be sent as
    // the body.
    signedPrint: (signedId: Id) =>
      post<Blob>(base + path`/signed-records/${signedId}/print`, undefined, { binary: true }),
    duplicate: (id: Id, body: object = {}) => post(base + path`/${id}/duplicate`, body),
    revise: (id: Id, body: object = {}) => post(base + path`/${id}/revise`, body),
    send: (id: Id) => post(base + path`/${id}/send`),
    accept: (id: Id) => post(base + path`/${id}/accept`),
    decline: (id: Id, reason: string) => post(base + path`/${id}/decline`, { reason }),
    chain: (id: Id) => get(base + path`/${id}/chain`),
  }
}

/** A quote as the customer sees it, by the token of the link that was sent out. */
export function publicQuoteCalls(transport: Transport, base: string) {
  const { get, post } = verbs(transport)
  // Options shared by the methods below; the second set also asks for binary content, for the
  // calls that return a `Blob`.
  const anonymous = { anonymous: true }
  const anonymousFile = { anonymous: true, binary: true }
  return {
    show: (token: string, language?: string) => get(base + path`/${token}`, { language }, anonymous),
    pdf: (token: string, language?: string) => get<Blob>(base + path`/${token}/pdf`, { language }, anonymousFile),
    signedCopy: (token: string) => get<Blob>(base + path`/${token}/signed`, undefined, anonymousFile),
    accept: (token: string, body: object) => post(base + path`/${token}/accept`, body, anonymous),
    reject: (token: string, body: object) => post(base + path`/${token}/reject`, body, anonymous),
  }
}
