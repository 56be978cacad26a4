import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { HR } from '../intents'
import { leaveBalance } from './leave-balance'
import { HR_QUESTIONS } from './questions'
import { setReducedPay } from './reduced-pay'
import { requestLeave } from './request-leave'
import { approveOldestRequest } from './requests'

export const HR_HANDLERS = {
  ...HR_QUESTIONS,
  'hr.myleave.request': requestLeave,
  'hr.myapprovals.approve': approveOldestRequest,
  'hr.leave.balance.person': leaveBalance,
  'hr.leave.halfpay.set': setReducedPay,
  'hr.employees.create': FORM,
  'hr.leave.request': FORM,
  'hr.benefits.endEnrolment': FORM,
  'hr.shifts.endAssignment': FORM,
  'hr.leave.approve': PREFILL,
  'hr.payroll.run': PREFILL,
  'hr.payroll.offcycle': PREFILL,
  'hr.payroll.release': PREFILL,
  'hr.payroll.bankfile': PREFILL,
} satisfies HandlersOf<typeof HR>
