/*
 * Builds the booking calls around appointments: the dashboard, the calendar window, free slots,
 * reservations, customers and reminders. Reads pass their query straight to get, except the
 * customer contacts, whose request object goes through toQuery first. Appointments change through
 * separate actions, as collection is asked for no update or remove here.
 */
import type { Query, Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bookingAppointmentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, picture } = shapes(transport)
  return {
    dashboard: {
      summary: () => get('/booking/dashboard'),
      trend: () => get('/booking/dashboard/trend'),
      day: () => get('/booking/dashboard/day'),
    },
    calendar: {
      window: (query?: Query) => get('/booking/calendar', query),
    },
    availability: {
      slots: (query?: Query) => get('/booking/availability/slots', query),
      freeBusy: (query?: Query) => get('/booking/availability/free-busy', query),
    },
    appointments: {
      ...collection('/booking/appointments', ['list', 'get', 'create']),
      reschedule: (id: Id, body: object) => post(path`/booking/appointments/${id}/reschedule`, body),
      // The reason stays undefined when it is not given, while the status is always sent.
      setStatus: (id: Id, status: string, reason?: string) =>
        post(path`/booking/appointments/${id}/status`, { status, reason }),
    },
    reservations: {
      list: (query: Query = {}) => get('/booking/reservations', query),
      create: (body: object) => post('/booking/reservations', body),
      // A reservation is cancelled with a POST to its cancel action, not removed with DELETE.
      cancel: (id: Id) => post(path`/booking/reservations/${id}/cancel`),
    },
    customers: {
      ...collection('/booking/customers', ['list', 'get', 'create', 'update', 'remove']),
      history: (id: Id) => get(path`/booking/customers/${id}/history`),
      // Ties the booking customer to an existing party; the party's id goes in the body and the
      // customer's in the path.
      link: (id: Id, partyId: Id) => post(path`/booking/customers/${id}/party`, { partyId }),
      picture: picture('/booking/customers'),
      contacts: (request: object = {}) => get('/booking/customer-contacts', toQuery(request)),
      fromContact: (body: object) => post('/booking/customer-contacts', body),
    },
    reminders: {
      // Sends no body, as there is nothing to choose.
      run: () => post('/booking/reminders/run'),
    },
  }
}
