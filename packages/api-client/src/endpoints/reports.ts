/*
 * Builds the calls that read report tables, produce files from them and keep saved views, columns,
 * schedules and the report look. File calls post a body and return a `Blob` through one shared
 * options object.
 */
import type { Query, Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

const binary = { binary: true }

/**
 * Anything other than `'pdf'` or `'xlsx'`, including no kind at all, falls through to CSV.
 */
const builtFilePath = (kind?: string) =>
  kind === 'pdf' ? '/reports/pdf' : kind === 'xlsx' ? '/reports/xlsx' : '/reports/csv'

export function reportsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** A report names the path that its rows come from. */
    table: (tablePath: string, query?: Query) => get(tablePath, query),
    xlsx: (body: object) => post<Blob>('/reports/xlsx', body, binary),
    csv: (body: object) => post<Blob>('/reports/csv', body, binary),
    views: (reportKey: string) => get('/reports/views', { reportKey }),
    saveView: (view: object) => post('/reports/views', view),
    // Views and schedules are removed by POST to a `/delete` sub-path, not with the DELETE verb.
    deleteView: (id: Id) => post(path`/reports/views/${id}/delete`),
    saveColumns: (reportKey: string, columns: string[]) => post('/reports/columns', { reportKey, columns }),
    schedules: (reportKey?: string) => get('/reports/schedules', reportKey ? { reportKey } : undefined),
    saveSchedule: (schedule: object) => post('/reports/schedules', schedule),
    setScheduleActive: (id: Id, active: boolean) => post(path`/reports/schedules/${id}/active`, { active }),
    deleteSchedule: (id: Id) => post(path`/reports/schedules/${id}/delete`),
    // Picks the path at run time from a stored or chosen kind: `builtFile('xlsx', body)` makes the
    // same request as `xlsx(body)`.
    builtFile: (kind: string | undefined, body: object) => post<Blob>(builtFilePath(kind), body, binary),
    available: (locale = '') => get('/reports/available', { locale }),
    open: (text: string, from: string, to: string, locale: string) =>
      get('/reports/open', { q: text, from, to, locale }),
    email: (body: object) => post('/reports/email', body),
    // A given `look` is spread in last and so overrides one already in `body`. Without it the body
    // goes out untouched.
    pdf: (body: object, look?: object) => post<Blob>('/reports/pdf', look ? { ...body, look } : body, binary),
    look: () => get('/tenants/current/report-look'),
    saveLook: (look: object) => post('/tenants/current/report-look', look),
  }
}
