/*
 * Builds the calls for receipts, payments, payment terms and cheques. The two settlement previews
 * share one query builder, and each adds the id of its own document: an invoice for a receipt, a
 * bill for a payment.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { membersWhere } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

/** An invoice or a bill that is settled in another currency than its own. */
interface Settlement {
  paidIn: string
  paid?: number | boolean
  amount?: number
  date?: string
  writeOff?: boolean
  rate?: number | string
}

/**
 * Picks the members by name, so an invoiceId or billId on the same object doesn't slip through
 * here and the callers add it themselves. Only date, writeOff and rate are put to the Boolean
 * test, which 0 and false fail. With { paid: 0, writeOff: false }, paid stays in the query as 0.
 */
const settlementQuery = ({ paidIn, paid, amount, date, writeOff, rate }: Settlement) => ({
  paidIn,
  paid,
  amount,
  ...membersWhere({ date, writeOff, rate }, Boolean),
})

export function accountingPaymentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, printouts } = shapes(transport)
  return {
    receipts: {
      ...collection('/accounting/receipts', ['list', 'get', 'create']),
      fxPreview: (settlement: Settlement & { invoiceId: Id }) =>
        get('/accounting/settlement-fx/receipt-preview', {
          invoiceId: settlement.invoiceId,
          ...settlementQuery(settlement),
        }),
      ...printouts('/accounting/receipts', ['document', 'pdf', 'print', 'printPdf', 'email']),
    },
    payments: {
      ...collection('/accounting/payments', ['list', 'create']),
      fxPreview: (settlement: Settlement & { billId: Id }) =>
        get('/accounting/settlement-fx/payment-preview', { billId: settlement.billId, ...settlementQuery(settlement) }),
    },
    paymentTerms: {
      list: () => get('/accounting/payment-terms'),
      ...collection('/accounting/payment-terms', ['create', 'update', 'remove']),
    },
    cheques: {
      ...collection('/accounting/cheques', ['list', 'get', 'create']),
      maturity: (request: object = {}) => get('/accounting/cheques/maturity', toQuery(request)),
      settle: (id: Id, body: object) => post(path`/accounting/cheques/${id}/settle`, body),
      // Has no cheque id in its path, so only the body can say what is deposited.
      deposit: (body: object) => post('/accounting/cheque-deposits', body),
    },
  }
}
