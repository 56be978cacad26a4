/*
 * Reads the logistics dashboard, a summary report and the settings. Changes to the settings go out
 * as a patch, and the report's filters default to {}, so it can be called without arguments.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { verbs } from '../verbs'

export function logisticsManagementEndpoints(transport: Transport) {
  const { get, patch } = verbs(transport)
  return {
    dashboard: {
      summary: () => get('/logistics/dashboard'),
      deliveries: () => get('/logistics/dashboard/deliveries'),
    },
    reports: {
      summary: (request: object = {}) => get('/logistics/reports/summary', toQuery(request)),
    },
    settings: {
      get: () => get('/logistics/settings'),
      update: (changes: object) => patch('/logistics/settings', changes),
    },
  }
}
