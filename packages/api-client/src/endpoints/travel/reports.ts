import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { verbs } from '../verbs'

export function travelReportsEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  return {
    dashboard: {
      summary: (request: object = {}) => get('/travel/dashboard', toQuery(request)),
      charts: (request: object = {}) => get('/travel/dashboard/charts', toQuery(request)),
    },
    reports: {
      performance: (request: object = {}) => get('/travel/reports/performance', toQuery(request)),
      summary: (request: object = {}) => get('/travel/reports/summary', toQuery(request)),
      money: () => get('/travel/reports/money'),
    },
  }
}
