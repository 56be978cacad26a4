/*
 * Covers the till's appointments and the commission of staff. Appointments move on through posts
 * such as check-in and no-show, addressed by id. Commission has rates to maintain and a report to
 * read or export.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function posAppointmentsEndpoints(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    appointments: {
      // Without a date no query is passed at all.
      day: (date?: string) => get('/pos/appointments', date ? { date } : undefined),
      staff: () => get('/pos/appointments/staff'),
      services: () => get('/pos/appointments/services'),
      // The service is in the path and the product in the body, so swapping the two ids would
      // still compile.
      linkService: (serviceId: Id, productId: Id) => put(path`/pos/appointments/services/${serviceId}`, { productId }),
      checkIn: (id: Id) => post(path`/pos/appointments/${id}/check-in`),
      noShow: (id: Id) => post(path`/pos/appointments/${id}/no-show`),
      walkIn: (body: object) => post('/pos/appointments/walk-in', body),
    },
    commission: {
      rates: () => get('/pos/commission/rates'),
      saveRate: (body: object) => post('/pos/commission/rates', body),
      removeRate: (rateId: Id) => del(path`/pos/commission/rates/${rateId}`),
      report: (from?: string, to?: string) => get('/pos/commission/report', { from, to }),
      // Takes the same range as `report`, but asks for a binary answer.
      exportReport: (from?: string, to?: string) =>
        get<Blob>('/pos/commission/report/export', { from, to }, { binary: true }),
    },
  }
}
