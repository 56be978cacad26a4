/*
 * Groups the calls for customers, their accounts and gift cards. The gift cards take `list` and
 * `get` from the shared `collection` shape and add their own actions beside them.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'
import { rollWidthQuery } from './roll-width'

export function posCustomersEndpoints(transport: Transport) {
  const { get, post, put, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    customers: {
      list: (request: object = {}) => get('/pos/customers', toQuery(request)),
    },
    accounts: {
      list: (request: object = {}) => get('/pos/accounts', toQuery(request)),
      get: (id: Id, request: object = {}) => get(path`/pos/accounts/${id}`, toQuery(request)),
      pay: (id: Id, body: object) => post(path`/pos/accounts/${id}/payments`, body),
      // Patches just the credit limit, under the account's own address.
      setLimit: (id: Id, creditLimit: number) => patch(path`/pos/accounts/${id}`, { creditLimit }),
      createCustomer: (body: object) => post('/pos/accounts/customers', body),
      // Needs the id of a payment, not of an account; the optional roll width becomes a query
      // through `rollWidthQuery`.
      slip: (paymentId: Id, rollWidth?: number) =>
        get(path`/pos/accounts/payments/${paymentId}/slip`, rollWidthQuery(rollWidth)),
    },
    giftCards: {
      ...collection('/pos/gift-cards', ['list', 'get']),
      cancel: (id: Id, body: object) => post(path`/pos/gift-cards/${id}/cancel`, body),
      // Posts although it only looks up, which keeps the card's code out of the address.
      lookup: (code: string) => post('/pos/gift-cards/lookup', { code }),
      settings: () => get('/pos/gift-cards/settings'),
      // Shares its address with `updateSlipTerms`, and each of the two sends only its own field.
      updateSettings: (expiryMonths: number) => put('/pos/gift-cards/settings', { expiryMonths }),
      updateSlipTerms: (terms: string) => put('/pos/gift-cards/settings', { terms }),
    },
  }
}
