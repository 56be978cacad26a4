import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { HR_TIME_EXAMPLES } from '../examples/time'

export const HR_TIME = defineIntents('hr', HR_TIME_EXAMPLES, {
  'hr.attendance.summary': {
    category: 'time',
    kind: 'summarize',
    permission: 'hr.attendance.read',
    navKey: 'attendance',
    optionalSlots: [PERIOD_SLOT],
  },
  'hr.time.policies': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.attendance.read',
    navKey: 'attendance',
  },
  'hr.time.projects': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.timesheets.read',
    navKey: 'timesheets',
  },
  'hr.working.now': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.attendance.read',
    navKey: 'attendance',
  },
  'hr.shifts.roster': {
    category: 'screen',
    kind: 'query_list',
    permission: 'hr.shifts.read',
    navKey: 'shifts',
  },
  'hr.shifts.endAssignment': {
    category: 'time',
    kind: 'action',
    permission: 'hr.shifts.create',
    risk: 'sensitive',
    navKey: 'shifts',
  },
})
