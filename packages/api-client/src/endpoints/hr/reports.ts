/*
 * Reads the HR dashboard figures and runs reports by key; nothing here changes data.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function hrReportsEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  return {
    dashboard: {
      // Without an argument today is undefined; this function does not fill in the current date.
      summary: (today?: string) => get('/hr/dashboard/summary', { today }),
      trend: (today?: string) => get('/hr/dashboard/trend', { today }),
      attendance: (today?: string) => get('/hr/dashboard/attendance', { today }),
    },
    reports: {
      definitions: () => get('/hr/reports/definitions'),
      // The query is required here, so even a report without filters needs an object.
      run: (reportKey: Id, query: Query) => get(path`/hr/reports/${reportKey}`, query),
    },
  }
}
