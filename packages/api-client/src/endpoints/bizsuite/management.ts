/*
 * Offers the bizsuite settings, dashboard figures and currency list as thin calls that hand their
 * arguments on unchanged.
 */
import type { Transport } from '../../request'
import { verbs } from '../verbs'

export function bizsuiteManagementEndpoints(transport: Transport) {
  const { get, patch } = verbs(transport)
  return {
    settings: {
      get: () => get('/bizsuite/settings'),
      update: (changes: object) => patch('/bizsuite/settings', changes),
    },
    dashboard: {
      // Without a day, on is passed along as undefined.
      summary: (on?: string) => get('/bizsuite/dashboard/summary', { on }),
      trend: (on?: string) => get('/bizsuite/dashboard/trend', { on }),
    },

    currencies: () => get('/bizsuite/currencies'),
  }
}
