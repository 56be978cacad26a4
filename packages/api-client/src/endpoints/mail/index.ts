/*
 * Joins the mailbox calls of the default account with those for favourites and for choosing that
 * default. The same mailbox calls can be had for another account, built over a wrapped transport
 * that adds the account to each request.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { mailboxCalls } from './mailbox'

export function mailEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  return {
    ...mailboxCalls(transport),
    /** The mailbox calls for another connected account than the default one. */
    forAccount: (accountId: Id) => mailboxCalls(boundToAccount(transport, accountId)),
    makeDefault: (accountId: Id) => post('/mail/account/default', undefined, { query: { account: accountId } }),
    favourites: {
      list: () => get('/mail/favourites'),
      add: (body: object) => post('/mail/favourites', body),
      order: (ids: Id[]) => post('/mail/favourites/order', { ids }),
      remove: (id: Id) => del(path`/mail/favourites/${id}`),
    },
  }
}

const boundToAccount = (transport: Transport, account: Id): Transport => ({
  kind: transport.kind,
  // The account is written after spec.query, so it replaces one already there and keeps the other
  // keys: { folder: 'a' } becomes { folder: 'a', account }. A spec without a query works too, as
  // spreading undefined adds nothing.
  request: spec => transport.request({ ...spec, query: { ...spec.query, account } }),
})
