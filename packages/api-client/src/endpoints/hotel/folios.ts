/*
 * Handles the money side of a stay: folios with their charges and payments, the routing of
 * charges, and the accounts that a balance can be transferred to. A folio is found or opened
 * through its reservation, and later calls use the folio's own id. Charges and payments are
 * addressed beneath their folio, so both ids are needed. Corrections are POSTs to a named action,
 * and no charge or payment is deleted here.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelFoliosEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    folios: {
      forReservation: (reservationId: Id) => get(path`/hotel/folios/by-reservation/${reservationId}`),
      // Posts under the reservation, because the new folio has no id yet.
      openWindow: (reservationId: Id, body: object) => post(path`/hotel/reservations/${reservationId}/folios`, body),
      moveCharge: (folioId: Id, chargeId: Id, body: object) =>
        post(path`/hotel/folios/${folioId}/charges/${chargeId}/move`, body),
      adjustCharge: (folioId: Id, chargeId: Id, body: object) =>
        post(path`/hotel/folios/${folioId}/charges/${chargeId}/adjust`, body),
      // Named for the city ledger, but the path says `ar`, as does the `arAccounts` group below.
      transferToCityLedger: (id: Id, body: object) => post(path`/hotel/folios/${id}/transfer-to-ar`, body),
      getById: (id: Id) => get(path`/hotel/folios/${id}`),
      addCharge: (id: Id, body: object) => post(path`/hotel/folios/${id}/charges`, body),
      // Takes just a reason, while moving or adjusting a charge takes a whole body.
      voidCharge: (folioId: Id, chargeId: Id, reason: string) =>
        post(path`/hotel/folios/${folioId}/charges/${chargeId}/void`, { reason }),
      recordPayment: (id: Id, body: object) => post(path`/hotel/folios/${id}/payments`, body),
      // No amount is passed, so a caller can't ask for a partial refund through this method.
      refundPayment: (folioId: Id, paymentId: Id, reason: string) =>
        post(path`/hotel/folios/${folioId}/payments/${paymentId}/refund`, { reason }),
      ...printouts('/hotel/folios', ['document']),
      close: (id: Id) => post(path`/hotel/folios/${id}/close`),
    },
    /** Which folio a reservation's charges go to. */
    routing: {
      list: (reservationId: Id) => get(path`/hotel/reservations/${reservationId}/routing`),
      create: (reservationId: Id, body: object) => post(path`/hotel/reservations/${reservationId}/routing`, body),
      remove: (reservationId: Id, routingId: Id) =>
        del(path`/hotel/reservations/${reservationId}/routing/${routingId}`),
      policy: (reservationId: Id) => get(path`/hotel/reservations/${reservationId}/posting-policy`),
      // The policy belongs to the reservation as a whole, so it needs no routing id.
      setPolicy: (reservationId: Id, changes: object) =>
        patch(path`/hotel/reservations/${reservationId}/posting-policy`, changes),
      // Starts from a room and not from a reservation, for a caller who knows just where the guest
      // is staying.
      chargeTarget: (room: Id, request: object = {}) => get(path`/hotel/rooms/${room}/charge-target`, toQuery(request)),
    },
    transactionCodes: collection('/hotel/transaction-codes', ['list', 'create', 'update']),
    /** The city ledger. */
    arAccounts: {
      ...collection('/hotel/ar-accounts', ['list', 'get', 'create', 'update']),
      // Settlements are posted to the account, not to a single folio.
      settle: (id: Id, body: object) => post(path`/hotel/ar-accounts/${id}/settlements`, body),
    },
    deskMoney: {
      get: () => get('/hotel/desk-money'),
      update: (changes: object) => patch('/hotel/desk-money', changes),
      // The `folioId` key is passed even when no folio is given, as undefined.
      paymentCurrencies: (folioId?: Id) => get('/hotel/payment-currencies', { folioId }),
    },
  }
}
