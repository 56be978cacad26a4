import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { HR } from '../intents'
import { HR_QUESTIONS } from './questions'

export const HR_HANDLERS = {
  ...HR_QUESTIONS,
  'hr.employees.create': FORM,
  'hr.leave.request': FORM,
  'hr.benefits.endEnrolment': FORM,
  'hr.shifts.endAssignment': FORM,
  'hr.leave.approve': PREFILL,
  'hr.payroll.run': PREFILL,
  'hr.payroll.offcycle': PREFILL,
  'hr.payroll.release': PREFILL,
  'hr.payroll.bankfile': PREFILL,
} satisfies SomeHandlersOf<typeof HR>
