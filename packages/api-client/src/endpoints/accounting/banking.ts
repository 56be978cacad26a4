/*
 * Maps bank reconciliation, statement import and bank transfers onto HTTP paths under /accounting.
 * The functions put ids in the path and hand the rest to get or post; changes, removals included,
 * go through post. The first two groups work on the same reconciliation paths, so an id used with
 * one fits the other. Statement files go up as the request body, while lines read from a PDF are
 * sent back under a draft id, cut down to the members the server takes.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type FileBytes, ownNameHeader } from '../files'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

interface StatementLine {
  date: string
  description: string
  reference?: string | null
  amountMinor: number
  balanceAfterMinor?: number | null
}

/** A line of a draft carries more than the server takes back. */
const bareLine = ({ date, description, reference, amountMinor, balanceAfterMinor }: StatementLine) => ({
  date,
  description,
  reference,
  amountMinor,
  balanceAfterMinor,
})

export function accountingBankingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    reconciliation: {
      ...collection('/accounting/reconciliations', ['list', 'get']),
      // accountId comes after the spread, so it wins over a member of the same name in the
      // request.
      bankTransactions: (accountId: Id, request: object = {}) =>
        get('/accounting/bank-transactions', { ...toQuery(request), accountId }),
      open: (body: object) => post('/accounting/reconciliations', body),
      addStatementLine: (reconciliationId: Id, body: object) =>
        post(path`/accounting/reconciliations/${reconciliationId}/statement-lines`, body),
      // The flag goes in the body, so false travels to the same path as true.
      clear: (reconciliationId: Id, journalLineId: Id, cleared = true) =>
        post(path`/accounting/reconciliations/${reconciliationId}/clear`, { journalLineId, cleared }),
      // The file is the whole body, so its name travels in a header; the upload gets 30 seconds.
      importStatement: (id: Id, file: FileBytes) =>
        post(path`/accounting/reconciliations/${id}/import`, file, { headers: ownNameHeader(file), timeoutMs: 30_000 }),
      // With no statement line the query is left out altogether, not passed with an empty member.
      proposals: (reconciliationId: Id, statementLineId?: Id) =>
        get(
          path`/accounting/reconciliations/${reconciliationId}/matches`,
          statementLineId ? { statementLineId } : undefined,
        ),
      match: (reconciliationId: Id, statementLineId: Id, journalLineId: Id, matched = true) =>
        post(path`/accounting/reconciliations/${reconciliationId}/match`, { statementLineId, journalLineId, matched }),
      explain: (reconciliationId: Id, statementLineId: Id, accountId: Id, memo: string) =>
        post(path`/accounting/reconciliations/${reconciliationId}/explain`, { statementLineId, accountId, memo }),
      complete: (reconciliationId: Id) => post(path`/accounting/reconciliations/${reconciliationId}/complete`),
      bankFormat: (bankKey: Id) => get(path`/accounting/bank-formats/${bankKey}`),
      saveBankFormat: (bankKey: Id, body: object) => post(path`/accounting/bank-formats/${bankKey}`, body),
      removeBankFormat: (bankKey: Id) => post(path`/accounting/bank-formats/${bankKey}/remove`),
    },
    bankImport: {
      proposals: (reconciliationId: Id) => get(path`/accounting/reconciliations/${reconciliationId}/auto-match`),
      // targetId is posted as id, next to the kind it goes with.
      confirm: (reconciliationId: Id, statementLineId: Id, kind: string, targetId: Id) =>
        post(path`/accounting/reconciliations/${reconciliationId}/confirm`, { statementLineId, kind, id: targetId }),
      // The undefined holds the body's place, since the timeout belongs in the third argument.
      confirmExact: (reconciliationId: Id) =>
        post(path`/accounting/reconciliations/${reconciliationId}/confirm-exact`, undefined, { timeoutMs: 60_000 }),
      report: (reconciliationId: Id) => get(path`/accounting/reconciliations/${reconciliationId}/report`),
      // Allows 120 seconds, four times as long as importStatement.
      readPdf: (reconciliationId: Id, file: FileBytes) =>
        post(path`/accounting/reconciliations/${reconciliationId}/pdf-drafts`, file, {
          headers: ownNameHeader(file),
          timeoutMs: 120_000,
        }),
      // Lines may be passed just as the draft gave them: bareLine copies five members and drops
      // whatever else they carry.
      confirmPdf: (reconciliationId: Id, draftId: Id, lines: StatementLine[]) =>
        post(path`/accounting/reconciliations/${reconciliationId}/pdf-drafts/${draftId}/confirm`, {
          lines: lines.map(bareLine),
        }),
      suggestAccount: (reconciliationId: Id, statementLineId: Id) =>
        post(
          path`/accounting/reconciliations/${reconciliationId}/ai-suggest`,
          { statementLineId },
          { timeoutMs: 60_000 },
        ),
    },
    bankTransfers: collection('/accounting/bank-transfers', ['list', 'create']),
  }
}
