/*
 * Builds the calls for accounts, the chart seed, the journal, the general ledger and the
 * accounting periods on one transport. Standard calls come from the shared collection helper;
 * those with a path or body of their own are written out beside them.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function accountingLedgerEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    accounts: {
      ...collection('/accounting/accounts', ['list', 'get', 'create', 'update', 'remove']),
      tree: () => get('/accounting/accounts/tree'),
    },
    chartSeed: {
      preview: () => get('/accounting/chart-seed'),
      create: () => post('/accounting/chart-seed', {}),
    },
    journal: {
      ...collection('/accounting/journal-entries', ['list', 'get', 'create']),
      reverse: (entryId: Id, reason: string) => post(path`/accounting/journal-entries/${entryId}/reverse`, { reason }),
    },
    generalLedger: {
      forAccount: (id: Id, request: object = {}) => get(path`/accounting/general-ledger/${id}`, toQuery(request)),
      // Reads the same path as forAccount. The format is spread in last, so it wins over a format
      // in the request, and the binary option goes with the Blob type.
      forAccountCsv: (accountId: Id, request: object = {}) =>
        get<Blob>(
          path`/accounting/general-ledger/${accountId}`,
          { ...toQuery(request), format: 'csv' },
          { binary: true },
        ),
    },
    periods: {
      // The spread below comes later and would replace this call if 'list' were added to its
      // names.
      list: () => get('/accounting/periods'),
      ...collection('/accounting/periods', ['get', 'create']),
      close: (id: Id) => post(path`/accounting/periods/${id}/close`),
      closeChecklist: (id: Id) => get(path`/accounting/periods/${id}/close-checklist`),
      reopen: (id: Id, reason: string) => post(path`/accounting/periods/${id}/reopen`, { reason }),
      // Takes a year and no period id: 2030 is posted as { fiscalYear: 2030 }.
      yearEndClose: (fiscalYear: number) => post('/accounting/periods/year-end-close', { fiscalYear }),
      locks: () => get('/accounting/lock-dates'),
      saveLocks: (changes: object) => patch('/accounting/lock-dates', changes),
    },
  }
}
