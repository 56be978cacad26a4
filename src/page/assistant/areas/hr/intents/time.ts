import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { HR_TIME_EXAMPLES } from '../examples/time'

export const HR_TIME = defineIntents('hr', HR_TIME_EXAMPLES, {
  'hr.attendance.summary': {
    category: 'time',
    kind: 'summarize',
    description: 'Summarise attendance and overtime for a period. Trigger on "attendance this week".',
    permission: 'hr.attendance.read',
    navKey: 'attendance',
    optionalSlots: [PERIOD_SLOT],
  },
  'hr.time.policies': {
    category: 'people',
    kind: 'query_list',
    description: 'The company\'s time rules. Trigger on "time rules", "overtime policy".',
    permission: 'hr.attendance.read',
    navKey: 'attendance',
  },
  'hr.time.projects': {
    category: 'people',
    kind: 'query_list',
    description:
      'The hours booked per project against the estimate. Trigger on "hours per project", "over the estimate".',
    permission: 'hr.timesheets.read',
    navKey: 'timesheets',
  },
  'hr.working.now': {
    category: 'people',
    kind: 'query_list',
    description:
      'The people clocked in at this moment, by their last check-in. Trigger on "who is working now", "clocked in".',
    permission: 'hr.attendance.read',
    navKey: 'attendance',
  },
  'hr.shifts.roster': {
    category: 'screen',
    kind: 'query_list',
    description: 'Count and name who is on which shift pattern; nothing is changed.',
    permission: 'hr.shifts.read',
    navKey: 'shifts',
  },
  'hr.shifts.endAssignment': {
    category: 'time',
    kind: 'action',
    description: "End one person's shift pattern from a given day, on a card; nothing is sent.",
    permission: 'hr.shifts.create',
    risk: 'sensitive',
    navKey: 'shifts',
  },
})
