/*
 * Builds the calls for working schedules, departments, positions, grades and the HR settings. Only
 * departments take their list from collection and can be removed.
 */
import type { Transport } from '../../request'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hrOrganisationEndpoints(transport: Transport) {
  const { get, put, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    workingSchedules: {
      // This list takes no arguments, so it can't be filtered or paged by the caller. Positions
      // and grades work the same way.
      list: () => get('/hr/working-schedules'),
      ...collection('/hr/working-schedules', ['create', 'update']),
    },
    departments: collection('/hr/departments', ['list', 'create', 'update', 'remove']),
    positions: {
      list: () => get('/hr/positions'),
      ...collection('/hr/positions', ['create', 'update']),
    },
    grades: {
      list: () => get('/hr/grades'),
      ...collection('/hr/grades', ['create', 'update']),
    },
    settings: {
      get: () => get('/hr/settings'),
      update: (changes: object) => patch('/hr/settings', changes),
      // Sent as a PUT to its own URL, separate from the PATCH that update uses.
      updateEndOfServicePolicy: (changes: object) => put('/hr/settings/end-of-service', changes),
    },
  }
}
