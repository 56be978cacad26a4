/*
 * Builds the calls around a docket: its lines, travellers, rooming, invoices, receipts, refunds,
 * supplier papers and cancellation. `collection` and `printouts` supply the standard calls, and
 * the spreads put them beside the handwritten ones in a single group. Most calls name the docket
 * in the path and pass the caller's body on unchanged. Reversing a posting, printing a credit note
 * and listing departures have paths of their own outside a docket.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function travelDocketsEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    dockets: {
      ...collection('/travel/dockets', ['list', 'get', 'create', 'update']),
      ...printouts('/travel/dockets', ['document', 'pdf']),
      lines: (id: Id) => get(path`/travel/dockets/${id}/lines`),
      positions: (id: Id) => get(path`/travel/dockets/${id}/positions`),
      money: (id: Id) => get(path`/travel/dockets/${id}/money`),
      // Adding uses the same path as `lines`; changing or cancelling a line needs the line's id
      // after the docket's.
      addLine: (id: Id, body: object) => post(path`/travel/dockets/${id}/lines`, body),
      raiseInvoice: (id: Id, body: object) => post(path`/travel/dockets/${id}/invoices`, body),
      recordReceipt: (id: Id, body: object) => post(path`/travel/dockets/${id}/receipts`, body),
      recordRefund: (id: Id, body: object) => post(path`/travel/dockets/${id}/refunds`, body),
      travellers: (id: Id) => get(path`/travel/dockets/${id}/travellers`),
      addTraveller: (id: Id, body: object) => post(path`/travel/dockets/${id}/travellers`, body),
      // The reason is passed as the second argument of `del`. A missing or empty one gives
      // undefined rather than an object with an empty reason.
      removeTraveller: (docketId: Id, travellerId: Id, amendmentReason?: string) =>
        del(
          path`/travel/dockets/${docketId}/travellers/${travellerId}`,
          amendmentReason ? { amendmentReason } : undefined,
        ),
      amendments: (id: Id) => get(path`/travel/dockets/${id}/amendments`),
      // The key `amendmentReason` is in the body only when there is a reason: 'late booking' gives
      // { rows, amendmentReason: 'late booking' }, while '' or nothing gives { rows }.
      importTravellers: (id: Id, rows: object[], amendmentReason?: string) =>
        post(path`/travel/dockets/${id}/travellers/import`, amendmentReason ? { rows, amendmentReason } : { rows }),
      rooming: (id: Id) => get(path`/travel/dockets/${id}/rooming`),
      // Rooming is saved for one line, while `rooming` reads it for the whole docket, so the
      // caller must know which line the rooms belong to.
      saveRooming: (docketId: Id, lineId: Id, rooms: object[]) =>
        post(path`/travel/dockets/${docketId}/lines/${lineId}/rooming`, { rooms }),
      // Takes nothing but the docket's id and sends an empty object as the body.
      recognise: (id: Id) => post(path`/travel/dockets/${id}/recognise`, {}),
      raiseCreditNote: (id: Id, body: object) => post(path`/travel/dockets/${id}/credit-notes`, body),
      recordSupplierBill: (id: Id, body: object) => post(path`/travel/dockets/${id}/supplier-bills`, body),
      recordSupplierPayment: (id: Id, body: object) => post(path`/travel/dockets/${id}/supplier-payments`, body),
      recordSupplierCredit: (id: Id, body: object) => post(path`/travel/dockets/${id}/supplier-credits`, body),
      recordDebitMemo: (id: Id, body: object) => post(path`/travel/dockets/${id}/debit-memos`, body),
      // Cancels at the level of the docket; `cancelLine` does it for one line and needs both ids.
      // In both the body may be left out and is then {}.
      cancel: (id: Id, body: object = {}) => post(path`/travel/dockets/${id}/cancel`, body),
      updateLine: (docketId: Id, lineId: Id, changes: object) =>
        patch(path`/travel/dockets/${docketId}/lines/${lineId}`, changes),
      cancelLine: (docketId: Id, lineId: Id, body: object = {}) =>
        post(path`/travel/dockets/${docketId}/lines/${lineId}/cancel`, body),
    },
    postings: {
      // The id is that of a posting, not of a docket, and the path does not mention the docket.
      reverse: (id: Id, body: object = {}) => post(path`/travel/postings/${id}/reverse`, body),
    },
    creditNotes: printouts('/travel/credit-notes', ['document', 'pdf']),
    departures: {
      list: (request: object = {}) => get('/travel/departures', toQuery(request)),
    },
  }
}
