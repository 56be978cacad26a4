/*
 * Builds the same set of calls for customers and for vendors, which differ only in their base
 * path. Both statement calls filter their range through one helper.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { membersWhere } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

interface StatementRange {
  from?: string
  to?: string
  locale?: string
  language?: string
}

/**
 * With Boolean as the test, an empty string counts as not given, just like undefined.
 */
const statementQuery = ({ from, to, locale, language }: StatementRange) =>
  membersWhere({ from, to, locale, language }, Boolean)

export function accountingCounterpartiesEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  const { collection, picture } = shapes(transport)
  const counterparties = (base: string) => ({
    ...collection(base, ['list', 'get', 'create', 'update']),
    picture: picture(base),
    statement: (id: Id, range: StatementRange = {}) => get(base + path`/${id}/statement`, statementQuery(range)),
    // The binary option goes with the Blob type: the answer is a PDF, not parsed data.
    statementPdf: (id: Id, range: StatementRange = {}) =>
      get<Blob>(base + path`/${id}/statement/pdf`, statementQuery(range), { binary: true }),
  })

  return {
    customers: counterparties('/accounting/customers'),
    vendors: counterparties('/accounting/vendors'),
  }
}
